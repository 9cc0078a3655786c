import { count } from '@/common/utils/count'

/** The day of a delivery, as the calendar gives it. */
export interface BookDate {
  year: string
  month: string
  day: string
  /** "2024-05-01" */
  result: string
}

export function bookDate(result: string): BookDate {
  const [year = '', month = '', day = ''] = result.split('-')
  return { year, month, day, result }
}

/** The front or the rear unit of a coupled train. */
export type Section = '前联' | '后联'

export interface Dish {
  id: number | string
  name: string
  imgUrl: string
}

/** The terms for a user's own meals. */
export interface StaffTerms {
  /** Whether the user may order. */
  enable: boolean
  staffLevel: string
  /** The price of each dish. */
  staffPrice: number
  /** The maximum number of meals in one order. Negative for no limit. */
  maxOrderNum: number
}

export interface OrderedDish {
  itemId: Dish['id']
  itemName: string
  itemImgUrl: string
  itemPrice: number
  itemNum: number
  addStatus: string
  redStatus: string
}

export interface NewOrder {
  bookDate: string
  trainNo: string
  addrType: Section
  items: OrderedDish[]
  itemAmt: number
  userId?: number | string
  userAccount?: string
  paymentModel: 'quessapay'
}

/** How many more meals fit into the order. */
export const roomIn = (total: number, { maxOrderNum = 0 }: Partial<StaffTerms>): number =>
  maxOrderNum < 0 ? Infinity : Math.max(0, maxOrderNum - total)

/** The service stores the pictures of two buttons with each dish. Here, the buttons have no pictures. */
const buttons = { add: '/static/add.png', full: '/static/add_disabled.png', take: '/static/reduce.png' }

export interface Selection {
  items: OrderedDish[]
  /** How many meals, and what they cost. */
  total: number
  amount: number
}

/** The chosen dishes, in the order of the menu. */
export function selectionOf(dishes: readonly Dish[], wanted: ReadonlyMap<Dish['id'], number>, terms: Partial<StaffTerms>): Selection {
  const { staffPrice = 0 } = terms
  const chosen = dishes.map(dish => ({ ...dish, itemNum: wanted.get(dish.id) ?? 0 })).filter(({ itemNum }) => itemNum > 0)
  const total = chosen.reduce((sum, { itemNum }) => sum + itemNum, 0)
  const addStatus = roomIn(total, terms) ? buttons.add : buttons.full
  return {
    items: chosen.map(({ id, name, imgUrl, itemNum }) =>
      ({ itemId: id, itemName: name, itemImgUrl: imgUrl, itemPrice: staffPrice, itemNum, addStatus, redStatus: buttons.take })),
    total,
    amount: count.mul(total, staffPrice)
  }
}
