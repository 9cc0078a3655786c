import { endpointFunctions } from '@/api/endpoints'
import { diningRoomRule } from '@/api/rules'
import { depotClient, depotLaunch } from '@/frame/depot'
import type { RunnableMiniApp } from '@/frame/start'
import { toCome } from '@/frame/toCome'
import { forgetUser, userLoader } from '@/utils/user'
import { endpoints } from './endpoints'

export { $confirm, $httpCache, $toast } from '@/frame/depot'
export { $getPermission, $getUserInfo } from '@/utils/user'

export const client = depotClient({
  replyRule: diningRoomRule,
  timeout: 10_000,
  deviceHeaders: true,
  lines: { call: 'request config' }
})
export const $http = endpointFunctions(client, endpoints)
export const $setUserInfo = userLoader($http.getInfo, forgetUser)

export default {
  name: 'dining-room-office',
  launch: depotLaunch({ then: $setUserInfo }),
  pages: [
    { path: '/pages/home/index', title: '主题餐厅', pullDown: true, load: toCome },
    { path: '/pages/myShopList/index', title: '我工作的店家', load: toCome },
    { path: '/pages/myShopList/detail', title: '开店', pullDown: true, load: toCome },
    { path: '/pages/goodsType/index', title: '分类管理', load: toCome },
    { path: '/pages/goodsType/detail', title: '添加商品分类', load: toCome },
    { path: '/pages/goods/index', title: '商品列表', load: toCome },
    { path: '/pages/goods/detail', title: '添加商品', pullDown: true, load: toCome },
    { path: '/pages/paymentMethod/index', title: '付款方式', load: toCome },
    { path: '/pages/paymentMethod/detail', title: '添加付款方式', pullDown: true, load: toCome },
    { path: '/pages/vipCard/index', title: '会员卡管理', load: toCome },
    { path: '/pages/vipCard/detail', title: '会员卡创建', load: toCome },
    { path: '/pages/dept/index', title: '部门管理', load: toCome },
    { path: '/pages/dept/detail', title: '添加部门', load: toCome },
    { path: '/pages/vip/index', title: '会员管理', load: toCome },
    { path: '/pages/vip/detail', title: '会员信息', pullDown: true, load: toCome },
    { path: '/pages/vip/edit', title: '修改会员信息', load: toCome },
    { path: '/pages/vip/bill', title: '余额明细', load: toCome },
    { path: '/pages/barcode/barcode', bar: false, load: toCome }
  ]
} satisfies RunnableMiniApp
