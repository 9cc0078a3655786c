import type { RunnableMiniApp } from '../../src/frame/start'

/** A mini-app of two plain pages, on which the tests try the platform. */
const miniApp: RunnableMiniApp = {
  name: 'trial',
  launch() {},
  pages: [
    { path: '/pages/home', title: '试验', load: () => import('./pages/home.vue') },
    { path: '/pages/form', name: 'form', title: '表单', buttons: [{ label: '扫码', icon: 'scan' }], load: () => import('./pages/form.vue') }
  ]
}
export default miniApp
