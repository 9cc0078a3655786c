/*
 * Builds page table entries whose screens all receive the same lounge as a prop. Each `load`
 * imports its screen when called, and `withLounge` puts a small component in place of the module's
 * default export, one that renders the screen with the lounge.
 */
import { h, type Component } from 'vue'
import type { PageSettings } from '@/platform/pages'
import type { Lounge } from './lounge'

/** The screens that both versions have behind their lists, for their page tables. */
export function loungePages(lounge: Lounge): PageSettings[] {
  const withLounge = (load: () => Promise<{ default: Component }>) => async () => {
    const { default: page } = await load()
    return { default: () => h(page, { lounge }) }
  }
  return [
    { path: '/pages/order/orderDetail', title: '订单详情', load: withLounge(() => import('./OrderPage.vue')) },
    { path: '/pages/order/finishInfo', title: '完善资料', load: withLounge(() => import('./GuestForm.vue')) },
    { path: '/pages/mine/mine', title: '我的信息', load: withLounge(() => import('./Profile.vue')) },
    { path: '/pages/mine/changePwd', title: '密码修改', load: withLounge(() => import('./ChangePassword.vue')) }
  ]
}
