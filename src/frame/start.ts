import { createApp } from 'vue'
import { RequestFailure } from '@/api/client'
import { host } from '@/platform/host'
import { log } from '@/platform/log'
import { startPages, type PageTable } from '@/platform/pages'
import MiniAppShell from '@/platform/shell/MiniApp.vue'
import { openStore } from '@/platform/store'
import { listenToPhone } from '@/platform/phoneEvents'
import { ignoreDoubleTaps } from '@/platform/taps'
import type { Launch } from './launch'

/** What `app.ts` of a mini-app exports. */
export interface RunnableMiniApp extends PageTable {
  name: string
  /** Reads the launch text. Values that it stores before its first `await` are available to the entry page. */
  launch: Launch
}

/** Logs unexpected errors. A failed call isn't one: the user has already been told, and the screen can simply stop. */
const logFault = (error: unknown): void => {
  if (!(error instanceof RequestFailure)) log.error('fault', error)
}

/** Prepares the store and reads the launch text, before any page opens. */
export function launchMiniApp(miniApp: RunnableMiniApp): void {
  openStore(miniApp.name)
  // The entry page opens even if this fails.
  new Promise<void>(resolve => resolve(miniApp.launch(host().launchText))).catch(logFault)
}

export async function startMiniApp(miniApp: RunnableMiniApp): Promise<void> {
  window.addEventListener('unhandledrejection', event => {
    event.preventDefault()
    logFault(event.reason)
  })
  document.addEventListener('visibilitychange', () => log.write(document.visibilityState === 'hidden' ? 'App Hide' : 'App Show'))
  launchMiniApp(miniApp)
  const entryPage = startPages(miniApp, window.location.hash.slice(1))
  const app = createApp(MiniAppShell)
  app.config.errorHandler = logFault
  // The entry page loads together with the program. Wait for it, so that it is in the first frame.
  await Promise.race([entryPage, new Promise(resolve => setTimeout(resolve))])
  ignoreDoubleTaps()
  app.mount('#app')
  listenToPhone()
}
