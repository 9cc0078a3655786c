import { createApp } from 'vue'
import { host } from '../platform/host'
import { log } from '../platform/log'
import { startPages, type PageSettings, type Parameters } from '../platform/pages'
import MiniAppShell from '../platform/shell/MiniApp.vue'
import { openStore } from '../platform/store'
import { followSurroundings } from '../platform/surroundings'

/** What the frame needs of a mini-app to run it. */
export interface RunnableMiniApp {
  name: string
  pages: PageSettings[]
  /** How parameter values reach the pages; whole, unless set. */
  deliver?: (parameters: Parameters) => Parameters
  /** Reads the launch text. What it stores at once is there before the entry page opens. */
  launch(text: string | undefined): void | Promise<void>
}

export function startMiniApp(miniApp: RunnableMiniApp): void {
  openStore(miniApp.name)
  // A launch step that fails ends there; the entry page opens all the same.
  new Promise<void>(resolve => resolve(miniApp.launch(host().launchText))).catch(error => log.error('launch', error))
  startPages(miniApp, decodeURI(window.location.hash.slice(1)))
  createApp(MiniAppShell).mount('#app')
  followSurroundings()
}
