import type { Sent } from './routes'

/** A number or its text, as screens send ids. */
export type Id = number | string

/** The same id, as number or text. */
export const same = (one: unknown, other: unknown): boolean => String(one) === String(other)

/** Whether a filter is unset or names this value, as number or text. */
export const wanted = (filter: unknown, value: unknown): boolean =>
  filter === undefined || filter === null || filter === '' || same(filter, value)

/** Whether one of the values contains the search text; an empty text finds everything. */
export function matches(search: unknown, ...values: unknown[]): boolean {
  const text = String(search ?? '').trim().toLowerCase()
  return values.some(value => String(value ?? '').toLowerCase().includes(text))
}

export interface Paging {
  pageNum: Id
  pageSize: Id
}

/** Some services have another name for the number. */
type AnyPaging = Paging & { pageNo: Id; page: Id }

/** One page of the rows; a page past the end is empty. */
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

/** Numbers for new records: each call gives the next one. */
export const numbering = (last: number) => () => ++last

/** The entries one after the other, and again from the start: for samples that take turns. */
export const inTurn = <Entry>(entries: readonly Entry[], index: number): Entry => entries[index % entries.length]!
