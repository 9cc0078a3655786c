import type { Material } from '@/apps/meal-collection/menu'

type Line = [number: string, name: string, qty: number, price: number | string | null]

const shelves: [category: string, name: string, goods: Line[]][] = [
  ['0110', 'VIP餐食', [
    ['VC0101', '香菇滑鸡套餐', 24, '45.00'],
    ['VC0102', '红烧牛肉套餐', 18, 55],
    ['VC0103', '清蒸鲈鱼配时蔬套餐（商务座专供，请提前三十分钟加热）', 6, '68.00'],
    ['VC0104', '番茄牛腩面', 12, 42],
    ['VC0105', '素食什锦套餐', 0, '38.00'],
    ['VC0106', '儿童营养套餐', 5, '36.50'],
    ['VC0107', '重庆小面', 9, 32]
  ]],
  ['0107', '一次性用品', [['YC0201', '餐具包', 300, '0.50'], ['YC0202', '纸杯', 500, 0.3]]],
  ['0101', '热链正餐', [
    ['RL0301', '梅菜扣肉饭', 30, '35.00'],
    ['RL0302', '宫保鸡丁饭', 26, 35],
    ['RL0303', '黑椒牛柳意面', 14, '42.80'],
    ['RL0304', '青椒肉丝饭', 0, 30],
    ['RL0305', '鲜肉馄饨', 20, '18.00']
  ]],
  ['0103', '饮品小食', [
    ['YP0401', '矿泉水 550ml', 96, '3.00'],
    ['YP0402', '无糖乌龙茶', 48, 6.5],
    ['YP0403', '现磨咖啡', 40, '22.00'],
    ['YP0404', '云州鸭脖礼盒', 8, 39.9],
    ['YP0405', '蓝莓酸奶', 3, '8.80'],
    ['YP0406', '欢迎茶点', 60, null]
  ]]
]

export const sampleMaterials = (): Material[] => shelves.map(([materialType2Number, materialType2, goods]) => ({
  materialType2Number,
  materialType2,
  sku: goods.map(([number, name, qty, price]) => ({ number, name, qty, price }))
}))
