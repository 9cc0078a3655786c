import { afterEach, expect, it, test, vi } from 'vitest'
import { scanCode } from '@/platform/scan'
import { scannedText, scm } from './scm'

vi.mock('@/platform/scan', async original => ({ ...(await original<object>()), scanCode: vi.fn() }))
afterEach(() => void vi.resetAllMocks())

it('looks for every kind of code and offers the album, unless told otherwise', async () => {
  vi.mocked(scanCode).mockResolvedValue('A1')
  expect(await scm.scan()).toEqual({ result: 'A1' })
  await scm.scan({ onlyFromCamera: true, scanType: ['qrCode'] })
  const [usual, narrow] = vi.mocked(scanCode).mock.calls.map(([options]) => options!)
  expect(usual!.album).toBe(true)
  expect(usual!.formats).toEqual(expect.arrayContaining(['code_128', 'qr_code', 'data_matrix', 'pdf417']))
  expect(narrow).toEqual({ album: false, formats: ['qr_code'] })
})

test.each([
  [new Error('no camera'), 'no camera'],
  [{ errMsg: 'scan:fail' }, 'scan:fail'],
  ['busy', 'busy'],
  [undefined, '扫码出错， 请稍后再试']
])('a failure %j has the message "%s"', async (failure, message) => {
  vi.mocked(scanCode).mockRejectedValue(failure)
  await expect(scm.scan()).rejects.toThrow(message)
})

it('gives no text when the scanner was closed', async () => {
  vi.mocked(scanCode).mockRejectedValue(new Error('cancelled'))
  expect(await scannedText()).toBeUndefined()
})
