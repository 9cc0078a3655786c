import { checklist, exchange, fastTrain, paperSearch, qrCodeAdd, sliders, torn } from '@/components/icons'
import type { Tile } from '@/components/Tiles.vue'
import { rights } from '../../rights'

export interface Service extends Tile {
  path: string
}

/** What the home leads to. */
export const services: readonly Service[] = [
  { title: '补录', icon: qrCodeAdd, path: '/pages/remedy/pages/remedy', right: rights.remedy },
  { title: '巡检', icon: checklist, path: '/pages/qrInspection/qrInspection', right: rights.patrol },
  { title: '更新', icon: exchange, path: '/pages/scanHandle/create_update?type=2', right: rights.update },
  { title: '报损', icon: torn, path: '/pages/broken/pages/broken', right: rights.damage },
  { title: '车型矫正', icon: sliders, path: '/pages/correct/index', right: rights.correct },
  { title: '录入车底', icon: fastTrain, path: '/pages/entering/index', right: rights.enter },
  { title: '查看报损', icon: paperSearch, path: '/pages/bulletTrain/pages/bulletTrain', right: rights.depot, count: 0 }
]
