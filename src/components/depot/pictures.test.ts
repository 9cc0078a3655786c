/*
 * Checks how the depot's picture service addresses an upload, reads the answer and shrinks a
 * picture beforehand. The client is a stub with just a base address and a header, and the
 * compressor is a mock, so neither a request nor real image work takes place.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { Client } from '@/api/client'
import { compressImage } from '@/common/utils/compressImage'
import { depotPictures } from './pictures'

// The factory replaces the whole module, so the limit that `prepare` compares with has to come
// from here too.
vi.mock('@/common/utils/compressImage', () => ({ PICTURE_LIMIT: 1_048_576, compressImage: vi.fn() }))
beforeEach(() => void vi.spyOn(console, 'log').mockImplementation(() => {}))

const client = { baseUrl: () => '/base', header: () => ({ Authorization: 'login-1' }) } as unknown as Client
const { to, read, prepare } = depotPictures(client, '/upload', { compress: true })

it('sends to the service with the login', () => {
  expect(to()).toEqual({ url: '/base/upload', header: { Authorization: 'login-1' } })
})

it.each([
  ['a stored picture', 200, '{"code":200,"data":{"url":"/files/1.jpg"}}', { url: '/files/1.jpg' }],
  ['a refusal', 200, '{"code":500,"msg":"磁盘已满"}', { failure: '上传失败： 磁盘已满' }],
  ['no address', 200, '{"code":200,"data":{}}', { failure: '上传失败： 服务异常，请稍后重试' }],
  ['no JSON', 200, '<html>', { failure: '上传失败： 服务异常，请稍后重试' }],
  ['an error status', 502, '{"code":200,"data":{"url":"/files/1.jpg"}}', { failure: '上传失败： 服务异常，请稍后重试' }]
])('reads %s', (_, statusCode, data, sent) => {
  expect(read({ statusCode, data })).toEqual(sent)
})

it('makes only large pictures smaller, and drops one that cannot be', async () => {
  const picture = (size: number) => ({ size }) as File
  const small = picture(1_048_576)
  expect(await prepare!(small)).toBe(small)
  // The outcomes are used up in order: the first large picture gets the small one, the second the
  // error. Exactly 1,048,576 bytes is still within the limit.
  vi.mocked(compressImage).mockResolvedValueOnce(small).mockRejectedValueOnce(new Error('unreadable'))
  expect(await prepare!(picture(1_048_577))).toBe(small)
  await expect(prepare!(picture(1_048_577))).rejects.toThrow('图片过大，请压缩后再次上传')
})
