import type { RunnableMiniApp } from '../../src/frame/start'

/** Every control in its states, on one scrolling page. */
const kit: RunnableMiniApp = {
  name: 'kit',
  launch() {},
  pages: [{ path: '/pages/kit', title: '组件一览', backArrow: false, load: () => import('./pages/kit.vue') }]
}
export default kit
