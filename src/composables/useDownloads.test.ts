/*
 * Without an address, the user gets a toast and no dialog opens, whether it is empty or missing.
 */
import { expect, it } from 'vitest'
import { feedback } from '@/platform/feedback'
import { useDownloads } from './useDownloads'

it.each(['', null, undefined])('a document with the address %o isn\'t downloaded', async address => {
  await useDownloads().fetchAndOpen(address)
  expect(feedback.toast).toMatchObject({ text: '暂无可下载的文件' })
  expect(feedback.dialogs).toEqual([])
})
