import { checklist, exchange, fastTrain, paperSearch, qrCodeAdd, sliders, torn } from '@/components/icons'
import type { Tile } from '@/components/Tiles.vue'

const right = (name: string) => `assistant:qr_code_patrol:${name}`

export interface Service extends Tile {
  path: string
}

/** What the home leads to. */
export const services: readonly Service[] = [
  { title: '补录', icon: qrCodeAdd, path: '/pages/remedy/pages/remedy', right: right('additional_record') },
  { title: '巡检', icon: checklist, path: '/pages/qrInspection/qrInspection', right: right('patrol') },
  { title: '更新', icon: exchange, path: '/pages/scanHandle/create_update?type=2', right: right('update') },
  { title: '报损', icon: torn, path: '/pages/broken/pages/broken', right: right('loss_report') },
  { title: '车型矫正', icon: sliders, path: '/pages/correct/index', right: right('model_correction') },
  { title: '录入车底', icon: fastTrain, path: '/pages/entering/index', right: right('record_train_bottom_number') },
  { title: '查看报损', icon: paperSearch, path: '/pages/bulletTrain/pages/bulletTrain', right: right('view_loss_report'), count: 0 }
]

export const BIND = right('bind_train_bottom_number')
