import type { RunnableMiniApp } from '@/frame/start'
import { dialog, hideLoading, showLoading, toast } from '@/platform/feedback'
import { back, backTo, push, relaunch, replace } from '@/platform/pages'
import { compress, pickFiles } from '@/platform/pictures'
import { scanCode } from '@/platform/scan'
import { startUpload } from '@/platform/upload'

/** A small mini-app for testing the platform. Tests call the functions that a screen would call. */
const platform = { push, replace, relaunch, back, backTo, toast, dialog, showLoading, hideLoading, scanCode, startUpload, pickFiles, compress }

declare global {
  interface Window {
    platform: typeof platform
    /** Lifecycle events of the pages, such as "B show". */
    diary: string[]
    /** Makes every stop that is opened fail to render. */
    broken?: boolean
  }
}
window.platform = platform
window.diary = []

const miniApp: RunnableMiniApp = {
  name: 'trial',
  launch() {},
  pages: [
    { path: '/pages/home', title: '试验', load: () => import('./pages/home.vue') },
    { path: '/pages/stop', name: 'stop', title: '站点', load: () => import('./pages/stop.vue') }
  ]
}
export default miniApp
