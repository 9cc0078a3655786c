import type { Dish } from '@/apps/staff-meal-booking/booking'
import { refuse, type BackEnd } from '../../framework'

const names = [
  '红烧牛肉饭', '宫保鸡丁饭', '番茄炒蛋盖浇饭', '香菇青菜麻婆豆腐双拼素食套餐（少盐少油，辣度可向餐车说明）', '清炖羊肉面', '梅菜扣肉饭', '皮蛋瘦肉粥配鲜肉包', '黑椒鸡排饭'
]

export const allDishes = (backEnd: BackEnd): Dish[] =>
  names.map((name, index) => ({ id: 501 + index, name, imgUrl: backEnd.samplePicture(name) }))

/** Short-distance trains ("C") have no staff meals; for one of them, the service refuses with a message. */
export function menuOf(trainNo: string, dishes: Dish[]): Dish[] {
  if (trainNo === 'C3418') refuse('该车次当日不配送员工餐')
  if (trainNo.startsWith('C')) return []
  return dishes.filter((_, index) => (index + Number(trainNo.slice(1))) % 4 !== 0)
}
