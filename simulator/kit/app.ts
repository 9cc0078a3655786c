/*
 * Declares a mini-app whose pages are each imported only when their `load` is called, so opening
 * one doesn't fetch the others.
 */
import type { RunnableMiniApp } from '@/frame/start'

/** Shows every component in its states on one scrolling page. */
const kit: RunnableMiniApp = {
  name: 'kit',
  // Nothing to prepare: these pages start without reading a launch text here.
  launch() {},
  pages: [
    { path: '/pages/kit', title: '组件一览', load: () => import('./pages/kit.vue') },
    { path: '/pages/long', title: '长列表', load: () => import('./pages/long.vue') },
    { path: '/pages/scan', title: '扫码', bar: false, load: () => import('./pages/scan.vue') },
    { path: '/pages/barcode', bar: false, load: () => import('@/components/scan/BarcodePage.vue') },
    { path: '/pages/password', title: '密码修改', load: () => import('./pages/password.vue') }
  ]
}
export default kit
