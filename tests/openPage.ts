import { flushPromises } from '@vue/test-utils'
import { afterAll } from 'vitest'
import { createApp, type App, type Component } from 'vue'
import { startPages, type Parameters } from '@/platform/pages'
import MiniAppShell from '@/platform/shell/MiniApp.vue'

let running: App | undefined
// The next file has the same window, where this one's program would go on listening.
afterAll(() => running?.unmount())

/** Puts one component on the page stack, as a mini-app would, for unit tests that need a page around them. */
export async function openPage(component: Component, parameters: Parameters = {}): Promise<HTMLElement> {
  running?.unmount()
  document.body.innerHTML = '<div id="app"></div>'
  startPages({
    pages: [{ path: '/trial', load: async () => ({ default: component }) }],
    deliver: () => parameters
  })
  running = createApp(MiniAppShell)
  running.mount('#app')
  await flushPromises()
  return document.body
}
