/** Sample data for the repair and verification screens, whose service does not exist yet. */

interface SampleRepair {
  name: string
  model: string
  /**
   * The codes of the first warehouse in `dayRepairs` appear again in `verifications`, so change
   * them in both places.
   */
  code: string
  done: boolean
}

export const day = '2024-05-14'
/**
 * These are fixed numbers, not sums of the lists. `day` agrees with the six devices in
 * `dayRepairs`.
 */
export const totals = { all: 1286, day: 6, week: 38, month: 152 }

/**
 * Newest first. The two rows of 05-14 agree with `dayRepairs`, with three devices each.
 */
export const recent = [
  { warehouse: '云州东设备仓库', time: '05-14 16:20', count: 3 },
  { warehouse: '临江南设备仓库', time: '05-14 10:05', count: 3 },
  { warehouse: '望海西设备仓库', time: '05-13 15:42', count: 8 },
  { warehouse: '云州东设备仓库', time: '05-12 09:18', count: 5 }
]

export const dayRepairs: { warehouse: string; devices: SampleRepair[] }[] = [
  {
    warehouse: '云州东设备仓库',
    devices: [
      { name: '微波炉', model: '厨房电器/EG823LC7', code: 'D2001003', done: true },
      { name: '电开水炉', model: '饮水设备/TCL-25', code: 'D2001118', done: true },
      { name: '冷藏展示柜', model: '冷藏设备/LC-120', code: 'D2001207', done: false }
    ]
  },
  {
    warehouse: '临江南设备仓库',
    devices: [
      { name: '微波炉', model: '厨房电器/EG823LC7', code: 'D2002011', done: true },
      { name: '保温柜', model: '厨房电器/BW-60', code: 'D2002034', done: true },
      { name: '咖啡机', model: '厨房电器/KF-8', code: 'D2002042', done: false }
    ]
  }
]

/**
 * In each row, `done` and `blocked` add up to `count`, as in 14 + 2 = 16.
 */
export const warehouseRepairs = [
  { warehouse: '云州东设备仓库', done: 14, count: 16, blocked: 2 },
  { warehouse: '临江南设备仓库', done: 11, count: 13, blocked: 2 },
  { warehouse: '望海西设备仓库', done: 9, count: 9, blocked: 0 }
]
/**
 * Derived, so that names and order stay the same as in `warehouseRepairs`.
 */
export const warehouses = warehouseRepairs.map(({ warehouse }) => warehouse)

export const fault = '加热时有焦味，转盘不转'

/**
 * `as const` keeps each `state` as a literal type and makes the rows read-only.
 */
export const verifications = [
  { name: '微波炉', person: '石磊', order: 'WX20240514003', code: 'D2001003', time: '05-14 16:20', state: '待核验' },
  { name: '电开水炉', person: '石磊', order: 'WX20240514002', code: 'D2001118', time: '05-14 14:02', state: '正常' },
  { name: '冷藏展示柜', person: '武晓刚', order: 'WX20240514001', code: 'D2001207', time: '05-14 09:36', state: '故障' }
] as const
