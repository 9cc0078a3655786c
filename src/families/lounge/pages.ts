import { screenWith } from '@/components/screen'
import type { PageSettings } from '@/platform/pages'
import type { Lounge } from './lounge'

/** The pages that both versions share, for their page tables. */
export const loungePages = (lounge: Lounge): PageSettings[] => [
  { path: '/pages/order/orderDetail', title: '订单详情', allowed: lounge.allowed, load: screenWith({ lounge }, () => import('./OrderPage.vue')) },
  { path: '/pages/order/finishInfo', title: '完善资料', allowed: lounge.allowed, load: screenWith({ lounge }, () => import('./GuestForm.vue')) },
  { path: '/pages/mine/mine', title: '我的信息', load: screenWith({ lounge }, () => import('./Profile.vue')) },
  { path: '/pages/mine/changePwd', title: '密码修改', load: screenWith({ lounge }, () => import('./ChangePassword.vue')) }
]
