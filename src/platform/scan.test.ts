/*
 * Runs `scanCode` against a fake host scanner, so the tests need no camera. Before each test a
 * plain page opens that records when it is shown and hidden. `scanCode` then brings up the camera
 * page, whose call of `openScanner` resolves `reader`; a test must await that before it can play
 * the scanner through the callbacks.
 */
import { h, nextTick } from 'vue'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openPage } from '../../tests/openPage'
import { feedback } from './feedback'
import type { ScannerOptions } from './host'
import { onHide, onShow } from './page'
import { livePages, relaunch, userBack } from './pages'
import { scanCode, ScanCancelled } from './scan'

/** Resolves with the scanner's options when the camera page has loaded and opened it. */
let reader: Promise<ScannerOptions>
const close = vi.fn()
const seen: string[] = []

beforeEach(async () => {
  // Emptied before the page opens, because its first 'show' is part of the expected list.
  seen.length = 0
  reader = new Promise(opened => {
    window.host = {
      openScanner(options) {
        opened(options)
        return { pause() {}, resume() {}, torch() {}, close }
      }
    }
  })
  await openPage({
    setup() {
      onShow(() => void seen.push('show'))
      onHide(() => void seen.push('hide'))
      return () => h('p')
    }
  })
})
afterEach(() => {
  delete window.host
  vi.clearAllMocks()
})

const scanPage = () => document.querySelector('.scan-page')

it('reads one code while the page below is covered', async () => {
  const code = scanCode({ formats: ['qr_code'] })
  const { formats, onRead } = await reader
  expect([formats, seen]).toEqual([['qr_code'], ['show', 'hide']])
  onRead('A1')
  expect(await code).toBe('A1')
  expect([scanPage(), seen]).toEqual([null, ['show', 'hide', 'show']])
  expect(close).toHaveBeenCalledOnce()
})

it('closes with the phone\'s back key, and the page stays open', async () => {
  const code = scanCode()
  await reader
  void userBack('system')
  await expect(code).rejects.toBeInstanceOf(ScanCancelled)
  expect([livePages.length, scanPage()]).toEqual([1, null])
})

it('shows that there is no camera, and rejects with its error when the user goes back', async () => {
  const code = scanCode()
  const { onError } = await reader
  onError!(new Error('no camera'))
  await nextTick()
  expect(scanPage()!.textContent).toContain('无法打开相机')
  // The camera error alone leaves the promise pending. Going back settles it, with that error
  // instead of a `ScanCancelled`.
  scanPage()!.querySelector<HTMLElement>('[aria-label=返回]')!.click()
  await expect(code).rejects.toThrow('no camera')
})

it('opens only once for two quick taps', async () => {
  const code = scanCode()
  // The first call set `scanning` before its first await, so this one is refused at once and the
  // first goes on undisturbed.
  await expect(scanCode()).rejects.toBeInstanceOf(ScanCancelled)
  const { onRead } = await reader
  onRead('A1')
  expect(await code).toBe('A1')
})

it('does not open the camera if the user has left the page by then', async () => {
  const code = scanCode()
  expect(feedback.loading).not.toBeNull()
  // Nothing is awaited since the call, so the camera page is still loading when the top page
  // changes.
  relaunch('/trial')
  await expect(code).rejects.toBeInstanceOf(ScanCancelled)
  expect([feedback.loading, scanPage()]).toEqual([null, null])
})
