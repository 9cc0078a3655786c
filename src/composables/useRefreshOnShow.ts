import type { Envelope, Reply } from '@/api/client'
import { dataOf } from '@/api/reply'
import { latestOnly, superseded } from '@/common/utils/latestOnly'
import { dropWaitingToast } from '@/platform/feedback'
import { onReload } from '@/platform/page'

/**
 * Makes a call each time the page is shown, and passes the data to `take`. After a failure nothing changes.
 * `none` replaces missing data in a successful reply, such as 0 for a count; by default nothing changes then either.
 */
export function useRefreshOnShow<T>(ask: () => Promise<Reply<Envelope<T>>>, take: (data: T) => void, none?: T): void {
  const request = latestOnly(async () => (await dataOf(ask())) ?? none)
  onReload(async () => {
    const data = await request.run().catch(() => void dropWaitingToast())
    if (data !== superseded && data !== undefined) take(data)
  })
}
