import { expect, it } from 'vitest'
import { feedback } from '@/platform/feedback'
import { useDownloads } from './useDownloads'

it.each(['', null, undefined])('a document whose address is %o is no file to save', async address => {
  await useDownloads().fetchAndOpen(address)
  expect(feedback.toast).toMatchObject({ text: '暂无可下载的文件' })
  expect(feedback.dialogs).toEqual([])
})
