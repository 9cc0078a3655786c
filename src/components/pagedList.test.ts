/*
 * Drives the paged list with a loader whose promises the test settles by hand, so it decides in
 * which order answers and failures arrive. Each call of the loader leaves an entry in `asked`,
 * which shows both the requested pages and the calls that were never made.
 */
import { expect, test } from 'vitest'
import { Stopped } from '@/common/utils/messages'
import { usePagedList, type ListPage } from './pagedList'

/** A service whose answers the test gives by hand. */
function service() {
  const asked: { page: number; answer(rows: string[], last?: boolean): void; fail(): void }[] = []
  const list = usePagedList<string>(page => new Promise<ListPage<string>>((resolve, reject) =>
    asked.push({ page, answer: (rows, last = false) => resolve({ rows, last }), fail: () => reject(new Stopped()) })))
  return { list, asked }
}

test('pages follow one another until the last, and a second wish for the next one waits', async () => {
  const { list, asked } = service()
  const first = list.reset()
  void list.next()
  asked[0]!.answer(['a'])
  await first
  const second = list.next()
  // The state is still 'loading' here, so this call asks for nothing and `asked` gets no third
  // entry.
  void list.next()
  asked[1]!.answer(['b'], true)
  await second
  await list.next()
  expect(asked.map(({ page }) => page)).toEqual([1, 2])
  expect(list.rows.value).toEqual(['a', 'b'])
  expect(list.state.value).toBe('end')
})

test('a failed page is asked for again', async () => {
  const { list, asked } = service()
  const first = list.reset()
  asked[0]!.answer(['a'])
  await first
  const second = list.next()
  asked[1]!.fail()
  await second
  expect(list.state.value).toBe('failed')
  // The failure left the count of arrived pages at 1, so the next page is 1 + 1 = 2 again.
  void list.next()
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 2])
  expect(list.rows.value).toEqual(['a'])
})

test('an overtaken answer fills nothing, and neither does its failure', async () => {
  const { list, asked } = service()
  void list.reset()
  void list.reset()
  const newest = list.reset()
  // The third request is answered first; the two older ones settle only afterwards, one with rows
  // and one with a failure.
  asked[2]!.answer(['new'])
  await newest
  asked[0]!.answer(['old'])
  asked[1]!.fail()
  await Promise.resolve()
  expect(list.rows.value).toEqual(['new'])
  expect(list.state.value).toBe('waiting')
})
