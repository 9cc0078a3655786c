import { usePagedList, type ListPage, type ListSettings, type Paging } from '@/composables/usePagedList'

/** Lists stop loading after this page. */
const lastPage = 100

/** A paged list with at most 100 pages. */
export const useServicePages = <Row, Conditions = undefined>(
  load: (paging: Paging, conditions: Conditions) => Promise<ListPage<Row> | undefined>, settings?: ListSettings<Conditions>
) =>
  usePagedList<Row, Conditions>(async (paging, conditions) => {
    const page = await load(paging, conditions)
    return paging.pageNum < lastPage ? page : { ...page, isLastPage: true }
  }, settings)
