import { trainSets } from '../../railway/trainSets'
import { trainsOf } from '../../railway/trains'
import { dayText, inTurn, readMoment } from '../../framework'

/** A passenger's order on a train. All figures are sums of these orders, so that the reports agree. */
export interface Order {
  day: string
  /** "08:00" */
  hour: string
  /** The trains that are served together: "G1025/G1026". */
  routes: string
  train: string
  dish: string
  portions: number
  /** In cents. */
  price: number
  payment: 'ali' | 'wechat' | 'union' | 'pos' | 'cash'
  channel: 'weChat' | 'aLi' | 'app' | 'pos'
  /** The passenger's first order ever, their first order of the day, or a further one that day. */
  passenger: 'new' | 'known' | 'again'
  refunded: boolean
}

/** Dishes at the top are ordered more often. */
const menu: [dish: string, price: number][] = [
  ['红烧牛肉饭', 4500], ['宫保鸡丁饭', 4000], ['香菇滑鸡饭', 4000], ['农夫果园混合果蔬汁', 1200], ['鱼香肉丝饭', 3800],
  ['黑椒牛柳意大利面配时令蔬菜沙拉', 5800], ['番茄牛腩面', 3600], ['纯净水', 300], ['现磨美式咖啡', 1800], ['咖喱鸡饭', 3800],
  ['素什锦饭', 2800], ['皮蛋瘦肉粥', 1500], ['鲜肉小笼包', 1600], ['茶叶蛋', 400], ['水果拼盘', 2000], ['卤鸭脖', 2200],
  ['老坛酸菜面', 800], ['原味酸奶', 900], ['绿豆糕礼盒', 3900], ['八宝粥', 700], ['云州特产桂花糯米藕片（真空装）', 2600], ['话梅', 1000],
  ['素鸡', 900], ['无糖饼干', 1100]
]
const payments: [payment: Order['payment'], channel: Order['channel']][] = [
  ['wechat', 'weChat'], ['ali', 'aLi'], ['wechat', 'weChat'], ['pos', 'pos'], ['wechat', 'app'], ['ali', 'aLi'], ['union', 'app'], ['cash', 'pos']
]
const passengers: Order['passenger'][] = ['known', 'new', 'known', 'again', 'new', 'known', 'known']

const routes = trainSets.map((set, index) => {
  const trains = trainsOf(set).map(({ trainNo }) => trainNo)
  return { name: trains.join(index % 3 ? '/' : '&'), trains }
})

/** Returns a random number generator seeded with the text, so that a reload shows the same data. */
function seededRandom(text: string) {
  let state = [...text].reduce((sum, letter) => Math.imul(sum ^ letter.codePointAt(0)!, 16_777_619), 2_166_136_261)
  return (limit: number) => {
    state = (state + 0x6d2b79f5) | 0
    const mixed = Math.imul(state ^ (state >>> 15), state | 1)
    return ((mixed ^ (mixed >>> 13)) >>> 0) % limit
  }
}

/** No sales on this day of the year. */
const CLOSED = '12-25'
const WEDNESDAY = 3

function createOrders(day: string): Order[] {
  if (day.endsWith(CLOSED)) return []
  const weekday = readMoment(day)!.getDay()
  // All Wednesdays of a month are the same, so that some figures show no growth.
  const next = seededRandom(weekday === WEDNESDAY ? day.slice(0, 7) : day)
  const busy = weekday === 0 || weekday === 5 ? 4 : 0
  return routes.flatMap(({ name, trains }) => Array.from({ length: 5 + busy + next(9) }, (): Order => {
    // The smaller of two random numbers favours the dishes at the top.
    const [dish, price] = menu[Math.min(next(menu.length), next(menu.length))]!
    const [payment, channel] = inTurn(payments, next(payments.length))
    return {
      day, dish, price, payment, channel,
      hour: `${String(7 + Math.max(next(14), next(8))).padStart(2, '0')}:00`,
      routes: name,
      train: inTurn(trains, next(trains.length)),
      portions: 1 + (next(4) === 0 ? 1 + next(2) : 0),
      passenger: inTurn(passengers, next(passengers.length)),
      refunded: next(30) === 0
    }
  }))
}

const ordersByDay = new Map<string, Order[]>()

/** All orders of a day, including refunded ones. Future days have none. */
export function ordersOn(day: string): Order[] {
  if (day > dayText()) return []
  const orders = ordersByDay.get(day) ?? createOrders(day)
  ordersByDay.set(day, orders)
  return orders
}
