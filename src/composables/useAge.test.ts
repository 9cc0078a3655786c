/*
 * Checks when shown data counts as old, when it is requested again, and how long a step locks its
 * record. `openWith` opens a page with a record or a list and keeps each request open, so that a
 * test decides in which order the requests end. Ages depend on the time of a request and of a
 * change, so the clock is faked and moved on around each event.
 */
import { flushPromises } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import { UserError } from '@/common/utils/messages'
import { feedback, toast } from '@/platform/feedback'
import { onReload, onRenew, onShow, usePage, type Page } from '@/platform/page'
import { back, push, renewPages } from '@/platform/pages'
import { openPage } from '../../tests/openPage'
import { useLoaded } from './useLoaded'
import { useWholeList } from './usePagedList'
import { useSteps } from './useSteps'

// Only these are faked. Promises still settle by themselves, which `flushPromises` relies on.
beforeEach(() => void vi.useFakeTimers({ toFake: ['performance', 'setTimeout', 'clearTimeout'] }))
afterEach(() => void vi.useRealTimers())

type Load = () => Promise<object[]>
/**
 * Both kinds offer `reload` and `old`, so the same tests can run on either. The list has to be
 * connected to the events of the page by hand.
 */
const kinds = {
  record: (load: Load) => useLoaded(load, { eachShow: true }),
  list(load: Load) {
    const list = useWholeList(load)
    onShow(list.reload)
    onRenew(list.renew)
    return list
  }
}

/** Opens a page that shows a record or a list. `answer` and `fail` end the requests, numbered from 0, a moment later. */
async function openWith(kind: keyof typeof kinds) {
  const asked: { resolve: (rows: object[]) => void; reject: (error: Error) => void }[] = []
  let page!: Page<unknown>
  let shown!: ReturnType<typeof kinds[typeof kind]>
  let steps!: ReturnType<typeof useSteps>
  await openPage(defineComponent(() => {
    page = usePage()
    // Each load adds one entry, so the length of `asked` is the number of requests so far, and
    // index 0 is the one made on opening.
    shown = kinds[kind](() => new Promise((resolve, reject) => void asked.push({ resolve, reject })))
    steps = useSteps()
    return () => h('p')
  }), {}, defineComponent(() => () => h('p')))
  // The time before and after the action keeps it apart from its neighbours. Without it, a request
  // and a change could fall on the same moment, and neither would be the newer one.
  const after = (action: () => void) => {
    vi.advanceTimersByTime(100)
    action()
    vi.advanceTimersByTime(100)
    return flushPromises()
  }
  return {
    page, shown, steps, asked, after,
    answer: (index: number) => after(() => asked[index]!.resolve([{}])),
    fail: (index: number, reason?: string) => after(() => asked[index]!.reject(new UserError(reason)))
  }
}

for (const kind of ['record', 'list'] as const) {
  test(`a ${kind} from before a change is old while it reloads, and after a failure, until a newer answer has come`, async () => {
    const { page, shown, after, answer, fail } = await openWith(kind)
    await answer(0)
    await after(() => void shown.reload())
    expect(shown.old.value).toBe(false)
    await answer(1)
    // The change comes after request 1, so its answer no longer counts as current. Only an answer
    // to a later request can clear that: requests 2 and 3 fail, and 4 succeeds.
    await after(page.markOld)
    await after(() => void shown.reload())
    expect(shown.old.value).toBe(true)
    await fail(2, '系统繁忙')
    expect(shown.old.value).toBe(true)
    // The reason alone would read as if the change had been refused.
    expect(feedback.toast?.text).toBe('内容未能更新：系统繁忙')
    await after(() => void shown.reload())
    // As the client tells a broken connection.
    toast('网络异常', { yields: true })
    await fail(3)
    expect(feedback.toast?.text).toBe('内容未能更新：网络异常')
    await after(() => void shown.reload())
    await answer(4)
    expect(shown.old.value).toBe(false)
  })

  test(`a ${kind} that was requested before a change is requested again, and only the newer answer counts`, async () => {
    const { shown, asked, after, answer } = await openWith(kind)
    await answer(0)
    await after(() => void shown.reload())
    await after(renewPages)
    // One request from opening, one from before the change and one because of it. Request 1 still
    // gets an answer, but it was sent too early to show the change.
    expect(asked).toHaveLength(3)
    await answer(1)
    expect(shown.old.value).toBe(true)
    await answer(2)
    expect(shown.old.value).toBe(false)
  })

  test(`a ${kind} that another page has changed is requested once when the user returns`, async () => {
    const { shown, asked, after, answer } = await openWith(kind)
    await answer(0)
    push('/above')
    await after(renewPages)
    back()
    await flushPromises()
    // The change and the return together cause a single request, besides the one on opening.
    expect(asked).toHaveLength(2)
    expect(shown.old.value).toBe(true)
    await answer(1)
    expect(shown.old.value).toBe(false)
  })
}

test('after a change, a page loads once when the user returns, and again if the answer comes later', async () => {
  const load = vi.fn()
  await openPage(defineComponent(() => {
    onReload(load)
    return () => h('p')
  }), {}, { render: () => h('p') })
  push('/above')
  vi.advanceTimersByTime(100)
  renewPages()
  vi.advanceTimersByTime(100)
  back()
  // Once on opening and once for the return, although the page was also renewed while it was
  // covered.
  expect(load).toHaveBeenCalledTimes(2)
  vi.advanceTimersByTime(100)
  renewPages()
  // This renewal comes after the return, so the load made then may lack the change.
  expect(load).toHaveBeenCalledTimes(3)
})

test('a step locks only its own record, until what is shown was requested after its answer', async () => {
  const { shown, steps: { take, isLocked }, asked, after, answer, fail } = await openWith('list')
  await answer(0)
  const locked = () => ['first', 'second'].map(id => isLocked(id, shown))
  await after(() => void shown.reload())
  await after(() => void take('first', shown, { send: async () => ({}) }))
  // Request 1 was sent before the step and stays unanswered. Request 2 follows the step.
  expect(asked).toHaveLength(3)
  expect(locked()).toEqual([true, false])
  await fail(2)
  expect(locked()).toEqual([true, false])
  // The failed reload leaves the lock in place, but a step doesn't make the whole list old.
  expect(shown.old.value).toBe(false)
  await after(() => void shown.reload())
  await answer(3)
  // Request 3 was sent after the answer to the step, so its rows include the result and the lock
  // can go.
  expect(locked()).toEqual([false, false])
})
