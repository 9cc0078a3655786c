/*
 * Opens the barcode page with a fake host scanner and feeds it texts through the `onRead` that the
 * page handed over. The page's `accepts` decides which text counts.
 */
import { nextTick } from 'vue'
import { afterEach, expect, it } from 'vitest'
import type { ScannerOptions } from '@/platform/host'
import { openPage } from '../../../tests/openPage'
import BarcodePage from './BarcodePage.vue'

afterEach(async () => {
  await openPage({ render: () => null })
  delete window.host
})

it('returns only the first accepted code, unchanged', async () => {
  let reader: ScannerOptions
  window.host = {
    openScanner(options) {
      reader = options
      return { pause() {}, resume() {}, torch() {}, close() {} }
    }
  }
  const codes: string[] = []
  await openPage(BarcodePage, { accepts: (text: string) => /^\d+$/.test(text), onRead: (code: string) => codes.push(code) })
  // The first two fail the digits pattern. '0012' passes and keeps its zeros; '0013' would pass
  // too, but comes after an accepted code.
  for (const text of ['', 'A01', '0012', '0013']) {
    reader!.onRead(text)
    await nextTick()
  }
  expect(reader!.formats).toEqual(['code_128'])
  expect(codes).toEqual(['0012'])
})
