/*
 * Describes the home screen's services as plain data. Each entry joins what a tile shows with the
 * permission key it is tied to and the page it belongs to. The paths are literal texts, so the
 * compiler does not notice when a page is moved.
 */
import { checklist, exchange, fastTrain, paperSearch, qrCodeAdd, sliders, torn } from '@/components/icons'
import type { Tile } from '@/components/Tiles.vue'
import { PERMISSIONS } from '../../permissions'

/**
 * Adds the target to a tile. It may carry a query, as `?type=2` does for '更新'.
 */
export interface Service extends Tile {
  path: string
}

/** The tiles of the home screen. */
export const services: readonly Service[] = [
  { title: '补录', icon: qrCodeAdd, path: '/pages/remedy/pages/remedy', right: PERMISSIONS.remedy },
  { title: '巡检', icon: checklist, path: '/pages/qrInspection/qrInspection', right: PERMISSIONS.check },
  { title: '更新', icon: exchange, path: '/pages/scanHandle/create_update?type=2', right: PERMISSIONS.update },
  { title: '报损', icon: torn, path: '/pages/broken/pages/broken', right: PERMISSIONS.damage },
  { title: '车型矫正', icon: sliders, path: '/pages/correct/index', right: PERMISSIONS.correct },
  { title: '录入车底', icon: fastTrain, path: '/pages/entering/index', right: PERMISSIONS.enter },
  { title: '查看报损', icon: paperSearch, path: '/pages/bulletTrain/pages/bulletTrain', right: PERMISSIONS.follow, count: 0 }
]
