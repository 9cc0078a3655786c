/*
 * Checks how `depotPictures` reads upload replies and prepares pictures, with made-up replies and
 * a mocked compressor, so nothing is uploaded or really compressed.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { createClient, type Reply } from '@/api/client'
import { depotRule } from '@/api/rules'
import { compressImage } from '@/common/utils/compressImage'
import { depotPictures } from './pictures'

// The factory replaces the whole module, so it must supply `PICTURE_LIMIT` too: `prepare` compares
// sizes with it.
vi.mock('@/common/utils/compressImage', () => ({ PICTURE_LIMIT: 1_048_576, compressImage: vi.fn() }))
beforeEach(() => void vi.spyOn(console, 'log').mockImplementation(() => {}))

/**
 * `prepare` exists only with `compress: true`.
 */
const { read, prepare } = depotPictures(createClient({ base: () => '/base', replyRule: depotRule }), '/upload', { compress: true })

// Only the refusal with a `msg` keeps the service's own reason. The last case has a valid body, so
// its status alone must make it fail.
it.each([
  ['a refusal', 200, { code: 500, msg: '磁盘已满' }, '上传失败： 磁盘已满'],
  ['a refusal without a reason', 200, { code: 500 }, '上传失败： 服务异常，请稍后重试'],
  ['a success without an address', 200, { code: 200, data: {} }, '上传失败： 服务异常，请稍后重试'],
  ['a reply that isn\'t from the service', 200, '<html>', '上传失败： 服务异常，请稍后重试'],
  ['an error status', 502, { code: 200, data: { url: '/files/1.jpg' } }, '上传失败： 服务异常，请稍后重试']
])('tells %s', async (_, statusCode, data, reason) => {
  await expect(read!(Promise.resolve({ statusCode, data, header: {} } as Reply<never>))).rejects.toThrow(reason)
})

it('only compresses large pictures, and refuses one that can\'t be compressed', async () => {
  const picture = (size: number) => ({ size }) as File
  // Exactly the limit still passes unchanged; one byte more goes to the compressor.
  const small = picture(1_048_576)
  expect(await prepare!(small)).toBe(small)
  // The queued results are used in order: the first large picture resolves, the second rejects.
  vi.mocked(compressImage).mockResolvedValueOnce(small).mockRejectedValueOnce(new Error('unreadable'))
  expect(await prepare!(picture(1_048_577))).toBe(small)
  await expect(prepare!(picture(1_048_577))).rejects.toThrow('图片过大，请压缩后再次上传')
})
