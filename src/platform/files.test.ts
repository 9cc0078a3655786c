/*
 * Checks that the host receives the cleaned name, which is also returned because this host reports
 * no path.
 */
import { expect, it, vi } from 'vitest'
import { saveFile } from './files'

// In the second case slashes become `_` first, giving `.._.._shared…`, then the leading dots go.
it.each([
  ['验收单 2.1.pdf', '验收单 2.1.pdf'],
  ['../../shared_prefs/login.pdf', '_.._shared_prefs_login.pdf'],
  ['..\\a\n.pdf', '_a_.pdf'],
  ['验收单\u202Efdp.apk', '验收单_fdp.apk'],
  ['..', '文件'],
  ['', '文件']
])('%j is saved as %s', async (wanted, name) => {
  const saved = vi.fn(async (_name: string, _file: Blob) => {})
  window.host = { saveFile: saved }
  expect(await saveFile(wanted, new Blob())).toBe(name)
  expect(saved.mock.lastCall![0]).toBe(name)
})
