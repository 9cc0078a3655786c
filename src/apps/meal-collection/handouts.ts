/** The two ways to hand out meals share their menu and confirmation pages. This is how they differ. */
export interface Handout {
  title: string
  /** Which categories its menu offers. */
  offers: (category: string) => boolean
  showsPrices?: boolean
  /** The prefix of the keys that store its cart. */
  keptAs: 'VIP' | 'Give'
  confirmPage: string
  dateLabel: string
  action: string
  serviceType: string
}

/** The keys that store a cart, and the run on which it was filled. */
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
