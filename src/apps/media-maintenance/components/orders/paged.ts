import type { Envelope, Reply } from '@/api/client'
import { dataOf } from '@/api/returnCode'
import { usePagedList } from '@/components/pagedList'
import type { ListPage } from '../../endpoints'

export const pageSize = 10
/** More than so many pages nobody reads. */
const lastPage = 100

/** A list that the service gives page by page. `refused` is toasted in place of the service's words. */
export const useServicePages = <Row>(ask: (page: number) => Promise<Reply<Envelope<ListPage<Row>>>>, refused?: string) =>
  usePagedList<Row>(async page => {
    const { list, isLastPage = true } = dataOf(await ask(page), refused) ?? {}
    return { rows: list ?? [], last: isLastPage || !list?.length || page >= lastPage }
  })
