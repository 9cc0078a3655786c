/*
 * Checks how permission keys are loaded, remembered and compared, with fake loaders in place of
 * the back end. `permissionCheck` gets its keys from `fetch`, so the number of its calls shows
 * whether a list was reused or loaded again. The last tests cover the two services' answers and
 * the comparison itself.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { Envelope, Reply } from '@/api/client'
import { UserError } from '@/common/utils/messages'
import { feedback } from '@/platform/feedback'
import { centreRights, depotRights, grantsAny, permissionCheck, type DepotRights } from './permissions'

const KEY = 'dispatch:ab:list'
const reply = (data: Envelope & DepotRights, statusCode = 200): Reply<Envelope & DepotRights> => ({ statusCode, data, header: {} })

beforeEach(() => void vi.spyOn(console, 'log').mockImplementation(() => {}))

it('grants what the back end granted, and loads the keys only once', async () => {
  const fetch = vi.fn(async () => [KEY])
  const { $checkPermission, hasPermission } = permissionCheck({ fetch })
  // `hasPermission` answers without waiting, so it is false until a check has loaded the keys.
  expect(hasPermission(KEY)).toBe(false)
  expect(await $checkPermission({ role: KEY })).toBe(true)
  // The beginning of a granted key is not enough.
  expect(await $checkPermission({ role: 'dispatch:ab' })).toBe(false)
  expect(await $checkPermission()).toBe(false)
  // With true as its second argument, `hasPermission` accepts even a key that was not granted.
  expect([hasPermission(KEY), hasPermission(), hasPermission('other', true)]).toEqual([true, false, true])
  expect(fetch).toHaveBeenCalledOnce()
})

it('loads the keys only once for several checks at the same time', async () => {
  const fetch = vi.fn(async () => [KEY])
  const { $checkPermission } = permissionCheck({ fetch })
  expect(await Promise.all([$checkPermission({ role: KEY }), $checkPermission()])).toEqual([true, false])
  expect(fetch).toHaveBeenCalledOnce()
})

it('rejects with different messages for a missing permission and for keys that did not load', async () => {
  const fetch = vi.fn(async () => [KEY])
  const { requirePermission } = permissionCheck({ fetch })
  // Only the next load fails. The check after it loads again and gets the key.
  fetch.mockRejectedValueOnce(new UserError('网络服务异常，请稍后重试'))
  await expect(requirePermission(KEY)).rejects.toThrow('网络服务异常')
  // One granted key among those named is enough.
  await requirePermission('other', KEY)
  await expect(requirePermission('other')).rejects.toThrow('权限不足')
})

it('remembers an empty list too', async () => {
  const fetch = vi.fn(async () => [])
  const { $checkPermission } = permissionCheck({ fetch })
  await $checkPermission({ role: KEY })
  expect(await $checkPermission({ role: KEY })).toBe(false)
  expect(fetch).toHaveBeenCalledOnce()
})

it('uses the earlier keys if loading fails', async () => {
  const fetch = vi.fn(async () => ['*:*:*'])
  const { $checkPermission } = permissionCheck({ fetch })
  // The first load fails with nothing to fall back on, so the answer is false. The second check
  // loads the wildcard. The third asks for a fresh load, which fails too, and the wildcard from
  // before still grants the key.
  fetch.mockRejectedValueOnce(new Error('offline'))
  expect(await $checkPermission({ role: KEY })).toBe(false)
  expect(await $checkPermission({ role: KEY })).toBe(true)
  fetch.mockRejectedValueOnce(new Error('offline'))
  expect(await $checkPermission({ role: KEY, cache: false })).toBe(true)
})

it('uses the keys that were stored with the user', async () => {
  let kept: string[] | null = [KEY]
  // `fetch` grants nothing, so a true answer can only come from `kept`. It is a function, so the
  // change to null below takes effect.
  const { $checkPermission } = permissionCheck({ fetch: async () => [], kept: () => kept })
  expect(await $checkPermission({ role: KEY })).toBe(true)
  kept = null
  expect(await $checkPermission({ role: KEY })).toBe(false)
})

it('shows a loading text after a while', async () => {
  vi.useFakeTimers()
  // The keys arrive after 1500 ms, so the text is due from 1000 ms until then.
  const { $checkPermission } = permissionCheck({ fetch: () => new Promise(resolve => setTimeout(resolve, 1500, [])), showLoadingAfter: 1000 })
  const done = $checkPermission()
  await vi.advanceTimersByTimeAsync(999)
  expect(feedback.loading).toBeNull()
  await vi.advanceTimersByTimeAsync(1)
  expect(feedback.loading).toBe('权限认证...')
  await vi.advanceTimersByTimeAsync(500)
  await done
  expect(feedback.loading).toBeNull()
  vi.useRealTimers()
})

it.each([
  ['another status', reply({ code: 200 }, 502), '网络服务异常，请稍后重试'],
  ['a refusal', reply({ code: 500, msg: '账号已停用' }), '账号已停用'],
  ['a refusal without a reason', reply({ code: 500 }), '服务异常  请稍后重试']
])('rejects for %s', async (_, answer, message) => {
  await expect(depotRights(async () => answer)()).rejects.toThrow(message)
})

it('reads the keys from the field that each service uses', async () => {
  // The code may also be a string. One service puts the keys beside it, the other inside `data`.
  expect(await depotRights(async () => reply({ code: '200', permissions: [KEY] }))()).toEqual([KEY])
  expect(await centreRights(async () => ({ statusCode: 200, data: { returnCode: '200', data: { permissions: [KEY] } }, header: {} }))()).toEqual([KEY])
})

it('grants nothing if no key is wanted', () => {
  // Even the wildcard grants nothing for an empty request, and a missing list of keys counts as no
  // permission.
  expect([grantsAny(['*:*:*'], []), grantsAny(['*:*:*'], [KEY]), grantsAny([KEY], ['other', KEY]), grantsAny(null, [KEY])]).toEqual([false, true, true, false])
})
