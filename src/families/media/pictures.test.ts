/*
 * Checks that the size limit of `mediaPictures` only warns: `prepare` shows a toast and still
 * resolves with the picture.
 */
import { expect, it, vi } from 'vitest'
import { createClient } from '@/api/client'
import { plainRule } from '@/api/rules'
import { feedback } from '@/platform/feedback'
import { mediaPictures } from './pictures'

it('shows a message about a picture that is too large, but still uploads it', async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  const service = mediaPictures(createClient({ base: () => '/base', replyRule: plainRule }), '/upload', 1)
  const file = (size: number) => new File([new Uint8Array(size)], 'a.heic')
  // Exactly 1 MiB (1,048,576 bytes) is within the limit. This has to run first, while no toast has
  // been shown.
  await service.prepare!(file(1024 * 1024))
  expect(feedback.toast).toBeNull()
  await expect(service.prepare!(file(1024 * 1024 + 1))).resolves.toMatchObject({ name: 'a.heic' })
  expect(feedback.toast).toMatchObject({ text: '图片限制大小1M' })
})
