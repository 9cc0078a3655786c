/*
 * Drives `usePagedList` and `useWholeList` against fake services and checks which pages are
 * requested, which rows are shown and which state results. `service` leaves a request open until
 * the test settles it by its index in `asked`, so requests can overlap and finish out of order.
 * `countingService` answers by itself from six rows, which can shrink between requests. After
 * settling a request by hand, a test awaits `settled` before it looks at the rows, because the
 * list takes them over in promise callbacks.
 */
import { expect, it, test } from 'vitest'
import { effectScope, reactive } from 'vue'
import { UserError } from '@/common/utils/messages'
import { usePagedList, useWholeList, type ListPage, type ListSettings, type Paging } from './usePagedList'

interface Call {
  paging: Paging
  conditions: unknown
  /**
   * `more` is spread last, so it can override `isLastPage: false`. Without it, a page with rows
   * counts as followed by another, even if it isn't full.
   */
  answer(list: string[], more?: ListPage<string>): void
  fail(): void
}

/** A service with two rows per page, which answers when the test calls `answer` or `fail`. */
function service(conditions?: () => unknown) {
  const asked: Call[] = []
  const list = usePagedList<string, unknown>((paging, conditions) => new Promise((resolve, reject) =>
    asked.push({ paging, conditions, answer: (list, more) => resolve({ list, isLastPage: false, ...more }), fail: () => reject(new UserError()) })
  ), { conditions, pageSize: 2 })
  // The timeout fires after the queued promise callbacks and those they queue in turn, so `rows`
  // and `state` are up to date by then.
  const settled = () => new Promise(resolve => setTimeout(resolve))
  return { list, asked, settled, pages: () => asked.map(({ paging }) => paging.pageNum) }
}

test('pages are loaded one after the other until the last, and never twice', async () => {
  const { list, asked, settled, pages } = service()
  void list.reset()
  // Ignored, because `reset` has already set the state to "loading" before its first await.
  void list.next()
  asked[0]!.answer(['a'])
  await settled()
  void list.next()
  void list.next()
  asked[1]!.answer(['b'], { isLastPage: true })
  await settled()
  await list.next()
  expect(pages()).toEqual([1, 2])
  expect(list.rows.value).toEqual(['a', 'b'])
  expect(list.state.value).toBe('end')
})

test('a failed page can be retried; if it is the first one, it then replaces the old rows', async () => {
  const { list, asked, settled, pages } = service()
  void list.reset()
  asked[0]!.answer(['a'])
  await settled()
  void list.next()
  asked[1]!.fail()
  await settled()
  expect(list.state.value).toBe('failed')
  // Retries page 2 as `asked[2]`, which stays unanswered: the `reset` below replaces it with page
  // 1 as `asked[3]`.
  void list.next()
  void list.reset({ keepRows: true })
  asked[3]!.fail()
  await settled()
  expect(list.rows.value).toEqual(['a'])
  // The failed request was for page 1, so its retry starts from an empty list: "new" replaces "a"
  // instead of following it.
  void list.next()
  asked[4]!.answer(['new'])
  await settled()
  expect(pages()).toEqual([1, 2, 2, 1, 1])
  expect(list.rows.value).toEqual(['new'])
})

test('old rows stay if a reload fails, unless `clearOnFailure` is set', async () => {
  for (const clearOnFailure of [false, true]) {
    const answers = [async () => ['a'], async () => { throw new UserError() }]
    const list = useWholeList(() => answers.shift()!(), { clearOnFailure })
    await list.reload()
    await list.reload()
    expect([list.rows.value, list.state.value]).toEqual([clearOnFailure ? [] : ['a'], 'failed'])
  }
})

test('answers and failures of replaced requests are ignored', async () => {
  const { list, asked, settled } = service()
  void list.reset()
  void list.reset()
  void list.reset()
  asked[2]!.answer(['new'])
  await settled()
  asked[0]!.answer(['old'])
  asked[1]!.fail()
  await settled()
  expect(list.rows.value).toEqual(['new'])
  expect(list.state.value).toBe('waiting')
})

test('a failure after the page has closed shows no message', async () => {
  const told: string[] = []
  const page = effectScope()
  const list = page.run(() => useWholeList(() => Promise.reject(new UserError('系统维护中')), { tell: reason => told.push(reason) }))!
  // `next` loads page 1 here, because the last requested page starts as 0.
  await list.next()
  expect(told).toEqual(['系统维护中'])
  const late = list.next()
  page.stop()
  await late
  expect(told).toHaveLength(1)
})

test('further pages use the conditions of the first, whatever the user has typed since', async () => {
  const search = reactive({ word: '宁原', days: ['01'] })
  // Hands out the reactive object itself, so the test needs the list to copy it deeply: a shallow
  // copy would share `days`, and the later push of "02" would show in the first two entries.
  const { list, asked, settled } = service(() => search)
  void list.reset()
  asked[0]!.answer(['a'])
  await settled()
  search.word = '云州'
  search.days.push('02')
  void list.next()
  void list.reload()
  expect(asked.map(({ conditions }) => conditions)).toEqual([
    { word: '宁原', days: ['01'] }, { word: '宁原', days: ['01'] }, { word: '云州', days: ['01', '02'] }
  ])
})

test('a reload requests the loaded pages one by one, and changes the rows once all have arrived', async () => {
  const { list, asked, settled, pages } = service()
  const answer = async (...rows: string[]) => {
    asked.at(-1)!.answer(rows)
    await settled()
  }
  void list.reload()
  await answer('a', 'b')
  void list.next()
  await answer('c', 'd')
  void list.reload()
  expect(list.reloading.value).toBe(true)
  await answer('new', 'a')
  asked.at(-1)!.fail()
  await settled()
  expect([list.rows.value, list.state.value]).toEqual([['a', 'b', 'c', 'd'], 'failed'])
  // The failed request covered pages 1 and 2, so the retry begins at page 1 again and doesn't
  // reuse the page that had arrived.
  void list.next()
  await answer('new', 'a')
  expect(list.rows.value).toEqual(['a', 'b', 'c', 'd'])
  await answer('b', 'c')
  expect(list.rows.value).toEqual(['new', 'a', 'b', 'c'])
  void list.next()
  expect(pages()).toEqual([1, 2, 1, 2, 1, 2, 3])
  expect(asked.every(({ paging }) => paging.pageSize === 2)).toBe(true)
})

/** Requests pages of two rows from a service that counts its rows. `before` runs before each answer. */
function countingService(before: (request: number, waiting: string[]) => void = () => {}, settings: ListSettings<undefined> = {}) {
  const waiting = [...'abcdef']
  const asked: number[][] = []
  const list = usePagedList(async ({ pageNum, pageSize }) => {
    // `push` returns the new length, so requests are numbered from 1. A row removed here is
    // already gone from the answer and its total.
    before(asked.push([pageNum, pageSize]), waiting)
    return { list: waiting.slice((pageNum - 1) * pageSize, pageNum * pageSize), total: waiting.length }
  }, { pageSize: 2, ...settings })
  return { list, asked }
}

test.each([
  ['before the next page', [2], [1, 2, 1, 2]],
  ['during a reload', [4], [1, 2, 1, 2, 1, 2]],
  ['before each answer', [2, 3, 4], [1, 2, 1, 2]]
])('if a row is removed %s, the pages are loaded again from the first one, but only once', async (_, removals, pages) => {
  const { list, asked } = countingService((request, waiting) => void (removals.includes(request) && waiting.shift()))
  await list.next()
  await list.next()
  if (removals[0] === 4) await list.reload()
  expect(asked).toEqual(pages.map(page => [page, 2]))
  // With three removals the rows still shift during the repeat: page 1 of c, d, e, f gives c and
  // d, then page 2 of d, e, f gives f. Only the requests are checked then.
  if (removals.length === 1) expect(list.rows.value).toEqual(['b', 'c', 'd', 'e'])
})

test.each([
  ['reload', [[1, 2], [2, 2], [1, 4], [3, 2]]],
  ['always', [[1, 2], [1, 4], [1, 4], [1, 6]]]
] as const)('several pages can be requested as one: %s', async (asOnePage, requests) => {
  const { list, asked } = countingService(undefined, { asOnePage })
  await list.next()
  await list.next()
  await list.reload()
  await list.next()
  // "reload" fetches the two loaded pages as [1, 4] but continues with [3, 2]; "always" asks for
  // page 1 each time and lets it grow to [1, 6].
  expect(asked).toEqual(requests)
  expect(list.rows.value).toEqual([...'abcdef'])
})

it.each<[string, ListPage<string> | string[] | undefined, ends: boolean]>([
  ['says that it is the last', { list: ['a', 'b'], isLastPage: true, total: 9 }, true],
  ['says that more follow', { list: ['a', 'b'], hasNextPage: true }, false],
  ['counts pages', { records: ['a', 'b'], totalPage: '1' }, true],
  ['counts rows', { records: ['a', 'b'], total: 3 }, false],
  ['sends only a full page', { list: ['a', 'b'] }, false],
  ['sends only a page that isn\'t full', { list: ['a'] }, true],
  ['sends a page without rows', { isLastPage: false }, true],
  ['sends the whole list', ['a', 'b', 'c'], true],
  ['sends nothing', undefined, true]
])('recognises the last page if a service %s', async (_, answer, ends) => {
  // A single page decides each case. With a total of 3, the 2 rows so far don't reach it, so the
  // list waits for more.
  const list = usePagedList(async () => answer, { pageSize: 2 })
  await list.reset()
  expect(list.state.value).toBe(ends ? 'end' : 'waiting')
})
