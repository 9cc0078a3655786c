/*
 * Runs `installPackage` with a mocked download and a mocked installer, so nothing is fetched or
 * installed. Each refusal is checked by its message, and where the installer must not be reached,
 * by its missing call.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { download } from '@/platform/upload'
import { installPackage } from './package'

vi.mock('@/platform/upload', () => ({ download: vi.fn() }))
const PACKAGE = 'https://packages.example/a'
/**
 * The SHA-256 of "abc", the content of the mocked package. The two must change together.
 */
const DIGEST = 'ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad'
const install = vi.fn(async (_file: Blob) => {})

beforeEach(() => {
  // This also clears calls and queued one-time results, so the download gets its default answer
  // again below.
  vi.resetAllMocks()
  vi.spyOn(console, 'log').mockImplementation(() => {})
  window.host = { install }
  vi.mocked(download).mockImplementation(async address => ({ statusCode: 200, file: new Blob(['abc']), address }))
})

it.each([[PACKAGE], ['http://localhost:5180/a']])('installs a checked package from %s', async address => {
  // The digest is passed in upper case to show that case doesn't matter. Undefined means that the
  // package was installed.
  expect(await installPackage(address, DIGEST.toUpperCase(), () => {})).toBeUndefined()
  expect(install).toHaveBeenCalledOnce()
})

it.each([
  ['an address without encryption', 'http://packages.example/a', undefined, '安装包地址不安全，未下载'],
  ['a package with a wrong checksum', PACKAGE, DIGEST.replace('b', 'c'), '安装包校验失败，未安装']
])('refuses %s', async (_, address, digest, reason) => {
  expect(await installPackage(address, digest, () => {})).toBe(reason)
  expect(install).not.toHaveBeenCalled()
})

it('refuses a redirect from a safe address to an unsafe one', async () => {
  vi.mocked(download).mockResolvedValueOnce({ statusCode: 200, file: new Blob(['abc']), address: 'http://packages.example/a' })
  expect(await installPackage(PACKAGE, undefined, () => {})).toBe('安装包地址不安全，未安装')
  expect(install).not.toHaveBeenCalled()
})

it('returns the reason if nothing was installed', async () => {
  install.mockRejectedValueOnce(new Error('bad signature'))
  expect(await installPackage(PACKAGE, undefined, () => {})).toBe('安装失败，未更新')
  // A 404 resolves, while the next case rejects; both must end in the same message.
  vi.mocked(download).mockResolvedValueOnce({ statusCode: 404, file: new Blob(), address: PACKAGE })
  expect(await installPackage(PACKAGE, undefined, () => {})).toBe('下载失败，请重新打开应用后再试')
  vi.mocked(download).mockRejectedValueOnce({ errMsg: 'downloadFile:fail' })
  expect(await installPackage(PACKAGE, undefined, () => {})).toBe('下载失败，请重新打开应用后再试')
})
