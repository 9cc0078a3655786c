/** The two ways in which a train master hands out meals: one menu and one confirmation, with what sets them apart. */
export interface Handout {
  title: string
  /** Which categories its menu offers. */
  offers: (category: string) => boolean
  showsPrices?: boolean
  /** What its cart's entries on the device begin with. */
  keptAs: 'VIP' | 'Give'
  confirmPage: string
  dateLabel: string
  action: string
  serviceType: string
}

/** Where a menu keeps its cart on the device, and the run for which it was filled. */
export const cartKeys = ({ keptAs }: Handout) => ({ cart: `${keptAs}ShoppingCart`, board: `${keptAs}TrainInfo` })

const VIP_MEALS = '0110'
const SUPPLIES = '0107'

export const vipCollection: Handout = {
  title: 'VIP领用',
  offers: category => category === VIP_MEALS,
  keptAs: 'VIP',
  confirmPage: '/pages/vip/confirmPage',
  dateLabel: '领用日期',
  action: '确认领用',
  serviceType: 'PASSENGER_VIP'
}

export const giving: Handout = {
  title: '赠餐',
  offers: category => category !== VIP_MEALS && category !== SUPPLIES,
  showsPrices: true,
  keptAs: 'Give',
  confirmPage: '/pages/give/confirmPage',
  dateLabel: '赠餐日期',
  action: '确认赠餐',
  serviceType: 'VIP_ORDERING'
}
