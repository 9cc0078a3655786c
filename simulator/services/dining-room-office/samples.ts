/*
 * Builds linked sample data for dining rooms: shops with goods categories and goods, payment
 * methods, cards, departments, members and their bills. Rows refer to one another by numeric ids
 * in separate ranges, and nearly all of them belong to the first room. The calls build on each
 * other: the departments of sampleDepts go into sampleVips, and one of its members goes into
 * billsOf together with a list of shops. Varied and missing values follow from a row's position,
 * not from chance, so repeated calls agree except for bill times, which count back from today.
 */
import type { Bill, Dept, DiningRoom, Goods, GoodsType, PaymentMethod, Shop, Vip, VipCard } from '@/apps/dining-room-office/records'
import { daysFromNow, inTurn, momentText, type BackEnd } from '../../framework'

/** The first has full data, the second little, the third none. */
export const rooms: DiningRoom[] = [
  { id: 801, name: '云州东站主题餐厅' },
  { id: 802, name: '云州南站风味餐厅（站前广场店）' },
  { id: 803, name: '望海餐厅' }
]
/**
 * The cast tells the compiler that two entries exist, so rooms must keep at least two. Their order
 * matters too, because the samples are attached by position.
 */
const [first, second] = rooms as [DiningRoom, DiningRoom]

/**
 * A compact form of a shop that shopOf expands. A missing address becomes an empty text and a
 * missing isOpened becomes '1'.
 */
interface SampleShop {
  name: string
  type: [value: string, name: string]
  address?: string
  /**
   * Both numbers and texts occur in the samples, so readers of the data meet 1 as well as '1'.
   */
  isOpened?: number | string
  /** Goods by category. */
  goods?: Record<string, string>
}

const shops: SampleShop[] = [
  {
    name: '云州东站一号店',
    type: ['DIRECT', '直营'],
    address: '云州东站二层候车大厅A3检票口旁',
    goods: {
      盖浇饭: '红烧牛肉饭 梅菜扣肉饭 宫保鸡丁饭 青椒肉丝饭 香菇滑鸡饭 鱼香肉丝饭 台式卤肉饭',
      面食: '番茄牛腩面 清炖羊肉面 三鲜汤面 重庆小面 鲜肉馄饨',
      饮品: '矿泉水550ml 无糖乌龙茶 现磨咖啡 鲜榨橙汁 蓝莓酸奶 热豆浆'
    }
  },
  {
    name: '候车厅快餐店',
    type: ['JOIN', '加盟'],
    address: '云州东站二层B区',
    isOpened: 1,
    goods: { 套餐: '香煎鸡排套餐 黑椒牛柳套餐 清蒸鲈鱼配时蔬套餐（需提前三十分钟预订） 儿童营养套餐 素食什锦套餐', 小吃: '茶叶蛋 烤肠 玉米棒 手抓饼 关东煮' }
  },
  { name: '云味斋', type: ['COOPERATE', '合作'], address: '云州东站一层出站口', goods: { 特产: '云州鸭脖礼盒 桂花糕 手工麻花 茶香瓜子 东湖莲子', 粥品: '皮蛋瘦肉粥 南瓜小米粥 八宝粥' } },
  { name: '联合餐饮云州东站高架候车层北区二十四小时自助售卖点', type: ['JOINTLY_OPERATED', '合营'], isOpened: '0', goods: { 自助食品: '自热米饭 苏打饼干 火腿面包 卤味拼盘 水果捞' } },
  { name: '铁旅优选', type: ['BRAND_SELF', '品牌自营'], address: '云州东站商务座候车区', goods: { 文创: '列车模型饼干盒 高铁造型雪糕 车票书签巧克力 欢迎茶点' } },
  { name: '站台流动餐车', type: ['MOBILE', '流动经营'], isOpened: '0' }
]

export function sampleShops({ samplePicture }: BackEnd): { shops: Shop[]; types: GoodsType[]; goods: Goods[] } {
  const all = { shops: [] as Shop[], types: [] as GoodsType[], goods: [] as Goods[] }
  // Gaps depend on the id: shops 102 and 105 divide by 3 and give no member discount, and shop 104
  // divides by 4 and has no picture.
  const shopOf = (id: number, room: DiningRoom, { name, type, address = '', isOpened = '1' }: SampleShop): Shop => ({
    id, name, address, isOpened, diningRoomId: room.id, diningRoomName: room.name, businessType: type[0], businessTypeName: type[1],
    isMemberCardDiscount: id % 3 ? '1' : '0', picture: id % 4 ? samplePicture(`${name}店面`) : ''
  })
  shops.forEach((shop, place) => {
    const shopId = 101 + place
    all.shops.push(shopOf(shopId, first, shop))
    for (const [type, names] of Object.entries(shop.goods ?? {})) {
      // The id is taken from the length before the push, and the list spans all shops. The nine
      // categories of the first room therefore get 301 to 309 without repeats.
      const goodsClassId = 301 + all.types.length
      all.types.push({ id: goodsClassId, name: type, shopId, remark: goodsClassId % 3 ? '' : '节假日需提前备货' })
      // A single space separates goods, so a name that contains a space would become two goods.
      for (const name of names.split(' ')) {
        // This index runs on across shops and categories. Ids, numbers and bar codes are derived
        // from it, so restarting it for each shop would produce duplicates.
        const index = all.goods.length
        all.goods.push({
          id: 5001 + index,
          name,
          shopId,
          goodsClassId,
          // One item is free; one has no price yet.
          price: name === '欢迎茶点' ? 0 : name === '高铁造型雪糕' ? null : inTurn([28, '32.50', 15.8, 6, '45.00', 3.5], index),
          unit: inTurn(['份', '个', '盒', '瓶', '盘', '件'], Math.floor(index / 3)),
          number: `YD${1001 + index}`,
          barCode: index % 3 ? `69${String(21_168_500_000 + index * 7919)}` : '',
          isListing: index % 4 === 3 ? '0' : '1',
          picture: index % 5 === 4 ? '' : samplePicture(name)
        })
      }
    }
  })
  // The second room gets one shop with a category but no goods. Ids 201 and 401 stay clear of 101
  // to 106 and 301 to 309 above.
  all.shops.push(shopOf(201, second, { name: '南站风味小馆', type: ['DIRECT', '直营'], address: '云州南站站前广场12号' }))
  all.types.push({ id: 401, name: '风味小吃', shopId: 201, remark: '' })
  return all
}

export type InRoom<Row> = Row & { diningRoomId: DiningRoom['id'] }
const inFirst = <Row>(row: Row): InRoom<Row> => ({ ...row, diningRoomId: first.id })

/**
 * The flag becomes isIncludedActual. Position sets both the id and the sort number, so reordering
 * this list changes which method has which id.
 */
const methods: [name: string, type: string, counts: boolean][] = [
  ['现金收款', 'CASH', true], ['微信支付', 'WECHAT', true], ['会员卡余额', 'MEMBER_CARD', false],
  ['满减优惠券', 'COUPON', false], ['员工免单', 'FREE_ORDER', false], ['旅行社代金券（仅限团体旅客凭有效票据使用）', 'COUCHER', true]
]
export const sampleMethods = () => methods.map(([name, type, counts], index): InRoom<PaymentMethod> => inFirst({
  id: 601 + index, name, type, isIncludedActual: counts ? '1' : '0', isAutoOpenCashBox: type === 'CASH' ? '1' : '0', sort: index + 1
}))

const cards: [name: string, times: number | null, discount: number | null, remark: string][] = [
  ['职工就餐卡', 31, 6.5, '仅限本人使用'], ['金卡会员', 10, 8.8, ''], ['普通会员', null, null, ''], ['开业体验卡', 1, 0, '首次到店免费体验一次']
]
export const sampleCards = () => cards.map(([name, discountFrequency, discount, remark], index) =>
  inFirst<VipCard>({ id: 701 + index, name, discountFrequency, discount, remark }))

/** Indentation puts a department below another. */
const departments = `餐厅管理部
  行政组
  采购组
后厨部
  热菜组
    早班
    晚班
  面点组
  凉菜组
前厅部
  收银组
  服务组
    商务座候车区服务班
仓储部`
/**
 * Remembers the latest department at each depth, two spaces being one level, so a parent must
 * stand above its children. The sixth line, 早班, has depth 2 and id 906, and finds 905 at depth 1.
 * At depth 0 there is no entry at -1, so the parent is 0.
 */
export function sampleDepts(): InRoom<Dept>[] {
  const above: number[] = []
  return departments.split('\n').map((line, index) => {
    const depth = line.search(/\S/) / 2
    above[depth] = 901 + index
    return inFirst({ id: 901 + index, name: line.trim(), parentId: above[depth - 1] ?? 0, remark: '' })
  })
}

const names = `周佳宁 郑明轩 欧阳若彤 谭丽 方志远 买买提·艾力 罗晓兰 苏文杰 叶青 沈一鸣 杜娟 韩雪 潘建军 夏云 贾思雨 邱大海
  蔡小燕 孟凡 阎立新 薛松 温晓晴 付强 白露 司徒静怡 卢俊 唐嘉 程子涵 范冰洁 秦岭 古丽娜尔·阿不都热西提 汤圆圆 严肃`.split(/\s+/)
export function sampleVips(depts: readonly Dept[]): InRoom<Vip>[] {
  return names.map((name, index) => {
    // Members at positions 7, 18 and 29 have no department. Steps of 5 through the 14 departments
    // reach them all before repeating.
    const dept = index % 11 === 7 ? undefined : inTurn(depts, index * 5)
    // Members hold one of the first two cards, whose discounts are above zero.
    const [cardName, , discount] = inTurn(cards.slice(0, 2), index)
    return inFirst({
      id: 2001 + index,
      name,
      // A few have no gender.
      gender: index % 10 === 9 ? '' : inTurn(['1', '0', 1, '0'], index),
      departmentId: dept?.id ?? null,
      departmentName: dept?.name ?? '',
      phone: index % 13 === 12 ? '' : `1397${String(1_520_400 + index * 7919)}`,
      memberCardTypeName: cardName,
      memberCardNumber: `YZ8010${String(2001 + index)}`,
      discount,
      balance: (86.5 + (index * 37) % 400).toFixed(2)
    })
  })
}

/** Mostly lunches, with a top-up after every five. The last member has no bills. */
export function billsOf(vip: Vip, shops: readonly Shop[]): Bill[] {
  // The position comes back out of the id, so the member must have an id that sampleVips gave. It
  // determines the number of bills, from 6 to 22, which also keeps the minutes in createTime
  // between 10 and 31.
  const place = Number(vip.id) - 2001
  let balance = Number(vip.balance)
  return Array.from({ length: place === names.length - 1 ? 0 : 6 + (place * 5) % 17 }, (_, index) => {
    const isRecharge = index % 6 === 5
    const change = isRecharge ? 200 : -inTurn([18, 25.5, 12, 32], index + place)
    const bill: Bill = {
      id: index + 1,
      shopName: inTurn(shops, index).name,
      principalChange: change.toFixed(2),
      balance: balance.toFixed(2),
      createTime: momentText(daysFromNow(-2 * index - 1, `12:${10 + index}`)),
      operationType: isRecharge ? 'RECHARGE' : index === 3 ? 'ADJUST' : 'CONSUME'
    }
    // Bills run from newest to oldest, so undoing a change gives the balance of the next older
    // bill. Member 2001 has 86.50 after spending 18, so the bill before shows 104.50. The sixth
    // bill is a top-up of 200 that ends at 192.00; undoing it would give -8, which the lower bound
    // turns into 0.
    balance = Math.max(0, balance - change)
    return bill
  })
}
