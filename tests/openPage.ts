import { flushPromises } from '@vue/test-utils'
import { afterAll } from 'vitest'
import { createApp, type App, type Component } from 'vue'
import { startPages, type Parameters } from '@/platform/pages'
import MiniAppShell from '@/platform/shell/MiniApp.vue'

let running: App | undefined
let opened = 0
// The next test file uses the same window, where this app would keep listening.
afterAll(() => running?.unmount())

/**
 * Mounts a component as a page on the page stack, for unit tests that need one. `above` is what `push('/above')` opens. Each
 * time it is a page for another record, so that no test is asked about a lost answer of another one.
 */
export async function openPage(component: Component, parameters: Parameters = {}, above = component): Promise<HTMLElement> {
  running?.unmount()
  document.body.innerHTML = '<div id="app"></div>'
  startPages({
    pages: [{ path: '/trial', load: async () => ({ default: component }) }, { path: '/above', load: async () => ({ default: above }) }],
    deliver: () => parameters
  }, `/trial?id=${++opened}`)
  running = createApp(MiniAppShell)
  running.mount('#app')
  await flushPromises()
  return document.body
}
