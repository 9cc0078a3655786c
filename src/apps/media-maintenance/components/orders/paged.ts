import type { Envelope, Reply } from '@/api/client'
import { dataOf } from '@/api/returnCode'
import { usePagedList } from '@/components/pagedList'
import type { ListPage } from '../../endpoints'

export const pageSize = 10
/** More than so many pages nobody reads. */
const lastPage = 100

/** A list that the service gives page by page. `refused` is toasted in place of the service's words. */
export const useServicePages = <Row>(ask: (page: number) => Promise<Reply<Envelope<ListPage<Row>>>>, refused?: string) =>
  usePagedList<Row>(async ({ pageNum }) => {
    const page = dataOf(await ask(pageNum), refused)
    return { ...page, isLastPage: page?.isLastPage !== false || pageNum >= lastPage }
  })
