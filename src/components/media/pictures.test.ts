/*
 * Checks how the media picture service reads answers and prepares files, with a limit of one
 * megabyte instead of the default 20.
 */
import { expect, it, vi } from 'vitest'
import { createClient } from '@/api/client'
import { plainRule } from '@/api/rules'
import { feedback } from '@/platform/feedback'
import type { Sent } from '../pictures'
import { mediaPictures } from './pictures'

const client = createClient({ base: () => '/base', replyRule: plainRule })
const service = mediaPictures(client, '/upload', 1)

// The last row has a body that is no JSON: status 413 has to be decided before the body is parsed.
it.each<[statusCode: number, data: string, Sent]>([
  [200, '{"returnCode":"200","data":{"url":"/files/a.jpg"}}', { url: '/files/a.jpg' }],
  [200, '{"returnCode":"500","returnMsg":"存储空间不足"}', { failure: '上传失败: 存储空间不足', toast: '存储空间不足' }],
  [413, '<html>', { failure: '重新上传！', toast: '上传失败，请重试！' }]
])('reads the answer %i %s', (statusCode, data, sent) => {
  expect(service.read({ statusCode, data })).toEqual(sent)
})

it('remarks on a picture above its limit, and leaves the decision to the service', async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  const file = (size: number) => new File([new Uint8Array(size)], 'a.heic')
  await service.prepare!(file(1024 * 1024))
  expect(feedback.toast).toBeNull()
  await expect(service.prepare!(file(1024 * 1024 + 1))).resolves.toMatchObject({ name: 'a.heic' })
  // The size is compared after the attempt to shrink, so this toast also shows that the file was
  // still above 1,048,576 bytes. The file before it had exactly that size and passed without a
  // remark.
  expect(feedback.toast).toMatchObject({ text: '图片限制大小1M' })
})
