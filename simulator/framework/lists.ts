import type { Sent } from './routes'

/** Screens send ids as numbers or as text. */
export type Id = number | string

/** Whether two ids are equal, as numbers or text. */
export const same = (one: unknown, other: unknown): boolean => String(one) === String(other)

/** Whether a filter is unset or equals the value, as number or text. */
export const matchesFilter = (filter: unknown, value: unknown): boolean =>
  filter === undefined || filter === null || filter === '' || same(filter, value)

/** Whether one of the values contains the search text. An empty text matches everything. */
export function matches(search: unknown, ...values: unknown[]): boolean {
  const text = String(search ?? '').trim().toLowerCase()
  return values.some(value => String(value ?? '').toLowerCase().includes(text))
}

export interface Paging {
  pageNum: Id
  pageSize: Id
}

/** Some services name the page number differently. */
type AnyPaging = Paging & { pageNo: Id; page: Id }

/** Returns one page of the rows; a page past the end is empty. */
export function paged<Row>(rows: Row[], sent: Sent<AnyPaging>) {
  const pageNum = Number(sent.pageNum ?? sent.pageNo ?? sent.page) || 1
  const pageSize = Number(sent.pageSize) || 10
  const pages = Math.ceil(rows.length / pageSize)
  return {
    list: rows.slice((pageNum - 1) * pageSize, pageNum * pageSize),
    pageNum,
    pageSize,
    total: rows.length,
    pages,
    hasNextPage: pageNum < pages,
    isLastPage: pageNum >= pages
  }
}

/** Numbers new records: each call returns the next number. */
export const numbering = (last: number) => () => ++last

/** Cycles through the entries, to vary sample data. */
export const inTurn = <Entry>(entries: readonly Entry[], index: number): Entry => entries[index % entries.length]!
