import { createApp } from 'vue'
import { RequestFailure } from '@/api/client'
import { host } from '@/platform/host'
import { log } from '@/platform/log'
import { startPages, type PageTable } from '@/platform/pages'
import MiniAppShell from '@/platform/shell/MiniApp.vue'
import { openStore } from '@/platform/store'
import { followSurroundings } from '@/platform/surroundings'
import { ignoreDoubleTaps } from '@/platform/taps'
import type { Launch } from './launch'

/** What the frame needs of a mini-app to run it. */
export interface RunnableMiniApp extends PageTable {
  name: string
  /** Reads the launch text. What it stores at once is there before the entry page opens. */
  launch: Launch
}

/** A refused call has told the user what there was to tell; a screen without a path for it just stops. */
const tellFault = (error: unknown): void => {
  if (!(error instanceof RequestFailure)) log.error('fault', error)
}

/** The program's part before anything stands on the screen. */
export function launchMiniApp(miniApp: RunnableMiniApp): void {
  openStore(miniApp.name)
  // A launch step that fails ends there; the entry page opens all the same.
  new Promise<void>(resolve => resolve(miniApp.launch(host().launchText))).catch(tellFault)
}

export async function startMiniApp(miniApp: RunnableMiniApp): Promise<void> {
  window.addEventListener('unhandledrejection', event => {
    event.preventDefault()
    tellFault(event.reason)
  })
  document.addEventListener('visibilitychange', () => log.write(document.visibilityState === 'hidden' ? 'App Hide' : 'App Show'))
  launchMiniApp(miniApp)
  const entryPage = startPages(miniApp, window.location.hash.slice(1))
  const program = createApp(MiniAppShell)
  program.config.errorHandler = tellFault
  // The entry page comes with the program: it stands in the first frame.
  await Promise.race([entryPage, new Promise(resolve => setTimeout(resolve))])
  ignoreDoubleTaps()
  program.mount('#app')
  followSurroundings()
}
