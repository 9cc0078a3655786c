import type { Envelope, Reply } from '@/api/client'
import { dataOf } from '@/api/reply'
import { latestOnly, superseded } from '@/common/utils/latestOnly'
import { readsOutcome } from '@/platform/feedback'
import { onShow } from '@/platform/page'

/**
 * Asks each time the page shows, and takes what the latest call has brought. A refusal leaves what there was, without a word.
 * `none` is what a success without data stands for, such as 0 for a count; unless set, it leaves what there was too.
 */
export function useRefreshOnShow<T>(ask: () => Promise<Reply<Envelope<T>>>, take: (data: T) => void, none?: T): void {
  const request = latestOnly(async () => (await dataOf(ask())) ?? none)
  onShow(async () => {
    const data = await request.run().catch(() => void readsOutcome())
    if (data !== superseded && data !== undefined) take(data)
  })
}
