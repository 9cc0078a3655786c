/*
 * Runs the scan component against a fake host that logs each call in `asked`, so the tests can
 * compare the exact order of opening, pausing, resuming and closing. Codes are fed in through the
 * `onRead` captured on opening, and fake timers step over the two-second waits.
 */
import { h, nextTick, ref } from 'vue'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { feedback } from '@/platform/feedback'
import type { ScannerOptions } from '@/platform/host'
import { pause, resume } from '@/platform/pages'
import { openPage } from '../../../tests/openPage'
import Scan from './Scan.vue'

/** The scanner of the host: records its calls, and simulates codes. */
let asked: string[]
let reader: ScannerOptions
/**
 * Returns the promise of the next tick, so that awaiting a read also waits for Vue's updates.
 */
const read = (text: string) => (reader.onRead(text), nextTick())

const scanner = ref<InstanceType<typeof Scan>>()
const codes: string[] = []

/**
 * The settings are spread last, so a test can replace the `onGetCode` that collects codes.
 */
const open = (settings = {}) => openPage({ render: () => h(Scan, { ref: scanner, onGetCode: (text: string) => codes.push(text), ...settings }) })

beforeEach(() => {
  vi.useFakeTimers()
  asked = []
  codes.length = 0
  window.host = {
    openScanner(options) {
      reader = options
      asked.push('open')
      return { pause: () => asked.push('pause'), resume: () => asked.push('resume'), torch: on => asked.push(`torch ${on}`), close: () => asked.push('close') }
    }
  }
})
afterEach(async () => {
  vi.useRealTimers()
  await openPage({ render: () => null })
  delete window.host
})

it('continues two seconds after each code, and decodes everything except delimiters', async () => {
  await open({ isContinue: true })
  await read('p?a=%20%26')
  await read('too early')
  await vi.advanceTimersByTimeAsync(2000)
  await read('100%')
  // '%20' becomes a space while '%26', an escaped delimiter, stays as it is. '100%' is no valid
  // escape and arrives unchanged. The code read during the pause is missing.
  expect(codes).toEqual(['p?a= %26', '100%'])
  expect(asked).toEqual(['open', 'pause', 'resume', 'pause'])
})

it('closes two seconds after a code, but continues after an empty one', async () => {
  await open()
  await read('')
  await read('A')
  expect(codes).toEqual(['', 'A'])
  await vi.advanceTimersByTimeAsync(1999)
  expect(asked).toEqual(['open', 'pause'])
  await vi.advanceTimersByTimeAsync(1)
  expect(asked).toEqual(['open', 'pause', 'close'])
})

it('stays closed if the page closes it after a code', async () => {
  await open({ isContinue: true, onGetCode: () => scanner.value!.closeScan() })
  await read('A')
  // Five seconds is well past the two-second wait, so a leftover timer would show up as a 'resume'
  // after the 'close'.
  await vi.advanceTimersByTimeAsync(5000)
  expect(asked).toEqual(['open', 'pause', 'close'])
})

it('stays open if the page opens it just before it would close', async () => {
  await open()
  await read('A')
  // Both calls come in the same tick, so the scanner is resumed rather than closed and opened
  // anew, and the pending close no longer happens.
  scanner.value!.closeScan()
  scanner.value!.openScan()
  await vi.advanceTimersByTimeAsync(5000)
  expect(asked).toEqual(['open', 'pause', 'resume'])
})

it('turns off the light and releases the camera while the page is covered', async () => {
  const screen = await open()
  screen.querySelector<HTMLElement>('.finder__foot button')!.click()
  pause()
  await nextTick()
  // The light goes off before the scanner is closed; coming back opens a new one.
  expect(asked).toEqual(['open', 'torch true', 'torch false', 'close'])
  resume()
  await nextTick()
  expect(asked.at(-1)).toBe('open')
})

it('shows once that a code is refused, and continues', async () => {
  await open({ accepts: (text: string) => /^\d+$/.test(text) })
  await read('12a')
  const { toast } = feedback
  await read('12a')
  expect(toast?.text).toBe('识别条码错误，请重新扫码')
  // Compares identity, not text: a second toast with the same words would be a different object
  // and fail here.
  expect(feedback.toast).toBe(toast)
  await read('0012')
  expect(codes).toEqual(['0012'])
})
