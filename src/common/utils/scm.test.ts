/*
 * Checks what `scm.scan` passes to the scanner and how failures come back, with `scanCode`
 * replaced by a mock that each test gives its own outcome.
 */
import { afterEach, expect, it, test, vi } from 'vitest'
import { scanCode } from '@/platform/scan'
import { scannedText, scm } from './scm'

// Vitest moves this call above the imports. The rest of the module stays real, because `scm` takes
// its barcode formats from there.
vi.mock('@/platform/scan', async original => ({ ...(await original<object>()), scanCode: vi.fn() }))
// Also empties the recorded calls, which the first test reads by position.
afterEach(() => void vi.resetAllMocks())

it('by default, looks for every format and offers the album', async () => {
  vi.mocked(scanCode).mockResolvedValue('A1')
  expect(await scm.scan()).toEqual({ result: 'A1' })
  await scm.scan({ onlyFromCamera: true, scanType: ['qrCode'] })
  const [usual, narrow] = vi.mocked(scanCode).mock.calls.map(([options]) => options!)
  expect(usual!.album).toBe(true)
  expect(usual!.formats).toEqual(expect.arrayContaining(['code_128', 'qr_code', 'data_matrix', 'pdf417']))
  expect(narrow).toEqual({ album: false, formats: ['qr_code'] })
})

// An error with a message passes unchanged, a record gives its `errMsg`, and a text becomes the
// message. Undefined leaves an empty text, so the default message steps in.
test.each([
  [new Error('no camera'), 'no camera'],
  [{ errMsg: 'scan:fail' }, 'scan:fail'],
  ['busy', 'busy'],
  [undefined, '扫码出错， 请稍后再试']
])('the failure %j gets the message "%s"', async (failure, message) => {
  vi.mocked(scanCode).mockRejectedValue(failure)
  await expect(scm.scan()).rejects.toThrow(message)
})

it('returns undefined if the scanner was closed', async () => {
  vi.mocked(scanCode).mockRejectedValue(new Error('cancelled'))
  expect(await scannedText()).toBeUndefined()
})
