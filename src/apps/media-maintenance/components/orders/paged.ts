import { usePagedList, type ListPage, type ListSettings, type Paging } from '@/composables/usePagedList'

/** More than so many pages nobody reads. */
const lastPage = 100

/** A list that the service gives page by page. */
export const useServicePages = <Row, Conditions = undefined>(
  load: (paging: Paging, conditions: Conditions) => Promise<ListPage<Row> | undefined>, settings?: ListSettings<Conditions>
) =>
  usePagedList<Row, Conditions>(async (paging, conditions) => {
    const page = await load(paging, conditions)
    return paging.pageNum < lastPage ? page : { ...page, isLastPage: true }
  }, settings)
