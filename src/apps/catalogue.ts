/** What the host and the build need to know about a mini-app before it runs. */
export interface CatalogueEntry {
  /**
   * The same name as in the mini-app's own definition, such as 'construction-works' in its
   * `app.ts`.
   */
  name: string
  title: string
  /**
   * The area's Chinese name for display, not its key in `areas`.
   */
  area: string
  /** The colour of the title bar. Must be dark enough for white text. */
  accent: string
}

/**
 * The display name comes first, then the accent, and `entry` relies on this order. An accent needs
 * six hex digits, because the test reads two each from places 1, 3 and 5: '#b4470f' gives 180, 71
 * and 15.
 */
const areas = {
  catering: ['列车餐饮', '#b4470f'],
  media: ['广告传媒', '#1a5fd0'],
  trains: ['动车与车底', '#0b6e73'],
  supervision: ['客运监督', '#7a3fb0'],
  stock: ['仓储物资', '#4a5a12'],
  staff: ['员工与车站服务', '#9b2f55']
} as const

/**
 * Takes the area's key, so a misspelt area fails the type check. For example, 'stock' gives the
 * area '仓储物资' and the accent '#4a5a12'.
 */
const entry = (area: keyof typeof areas, name: string, title: string): CatalogueEntry =>
  ({ name, title, area: areas[area][0], accent: areas[area][1] })

/**
 * Mini-apps of one area share its accent, so a new entry needs no colour of its own.
 */
export const catalogue: CatalogueEntry[] = [
  entry('catering', 'ordering-stats', '列车订餐统计'),
  entry('catering', 'meal-collection', '列车领餐'),
  entry('catering', 'meal-box-weighing', '餐盒称重'),
  entry('catering', 'rider-dispatch', '配送派单'),
  entry('catering', 'staff-meal-booking', '职工订餐'),
  entry('catering', 'train-service', '列车服务'),
  entry('catering', 'dining-room-office', '主题餐厅后台'),
  entry('media', 'media-maintenance', '媒体维护'),
  entry('media', 'station-media-posting', '车站媒体上刊'),
  entry('media', 'train-media-posting', '列车媒体上刊'),
  entry('media', 'media-library', '媒体资源库'),
  entry('media', 'construction-works', '工程施工'),
  entry('trains', 'train-qr-assistant', '二维码助手'),
  entry('trains', 'depot-tasks', '动车所作业'),
  entry('trains', 'depot-stats', '动车所报表'),
  entry('trains', 'depot-feedback', '客运段反馈'),
  entry('supervision', 'transport-supervision', '客运监督'),
  entry('supervision', 'vector-control', '病媒防制'),
  entry('stock', 'device-warehouse', '设备仓库'),
  entry('stock', 'headset-stock', '耳机库存'),
  entry('staff', 'crew-attendance', '乘务考勤'),
  entry('staff', 'leave-overview', '休假总览'),
  entry('staff', 'pay-slips', '工资单'),
  entry('staff', 'lounge-orders', '贵宾厅订单'),
  entry('staff', 'lounge-orders-legacy', '贵宾厅订单（旧版）'),
  entry('staff', 'museum-orders', '博物馆订单'),
  entry('staff', 'mall-write-off', '商城核销'),
  entry('staff', 'shop-epidemic-control', '商铺防疫登记')
]
