/*
 * Checks the version comparison and the whole update offer: a faked host answers the request, then
 * a dialog, a toast or nothing follows. Toast, pages and accepted version are shared state, and
 * only the first two are set up again before each test.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { feedback, type DialogAnswer } from '@/platform/feedback'
import type { HttpReply } from '@/platform/host'
import { livePages, startPages } from '@/platform/pages'
import { isNewer, acceptedVersion, upgrade } from './upgrade'

const page = (path: string) => ({ path, load: async () => ({ default: {} }) })
const answering = (data: unknown, statusCode = 200) => void (window.host = { send: async (): Promise<HttpReply> => ({ statusCode, data, header: {} }) })

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  feedback.toast = null
  startPages({ pages: [page('/pages/launch/index'), page('/pages/upapp/index')] })
})

// Missing parts count as 0, so 1.0 equals 1.0.0, and the first differing part decides.
it.each([
  ['1.0.10', '1.0.9', true],
  ['1.0.9', '1.0.10', false],
  ['1.1', '1.0.9', true],
  ['1.0', '1.0.0', false],
  ['2.0.0', '10.0.0', false]
])('%s is newer than %s: %s', (version, than, newer) => expect(isNewer(version, than)).toBe(newer))

// "confirm" must run first: an accepted version stays in the module, and this row expects none.
it.each<[DialogAnswer, number]>([['confirm', 1], ['cancel', 2], ['dismiss', 2]])('offers a newer version; after %s, %i pages are open', async (answer, pages) => {
  answering({ data: { appVersion: '1.0.10', downloadUrl: 'https://packages.example/a?v=1&w=2' } })
  // Not awaited yet, because `upgrade` waits for the dialog's answer.
  const done = upgrade()
  await vi.waitFor(() => expect(feedback.dialogs).toHaveLength(1))
  expect(feedback.dialogs[0]).toMatchObject({ content: '有新版本，是否确定更新？', cancelText: '确定', confirmText: '取消' })
  feedback.dialogs[0]!.answer(answer)
  await done
  expect(livePages).toHaveLength(pages)
  expect(acceptedVersion()?.downloadUrl).toBe(pages === 2 ? 'https://packages.example/a?v=1&w=2' : undefined)
})

it.each([
  ['no newer package', { data: null }, 200, '已是最新版本'],
  ['a message of the service', { content: '维护中' }, 200, '维护中'],
  ['the same version', { data: { appVersion: '1.0.0', downloadUrl: '' } }, 200, undefined],
  ['a service in trouble', 'Bad gateway', 502, undefined]
])('shows the right message for %s', async (_, data, status, text) => {
  answering(data, status)
  await upgrade()
  expect([feedback.toast?.text, feedback.dialogs.length]).toEqual([text, 0])
})
