import type { Envelope, Reply } from '@/api/client'
import { dataOf } from '@/api/reply'
import { onShow } from '@/platform/page'
import { latest, overtaken } from './latest'

/** Asks each time the page shows, and takes what the latest call has brought. A refusal leaves what there was, without a word. */
export function refreshing<T>(ask: () => Promise<Reply<Envelope<T>>>, take: (data: T) => void): void {
  const request = latest(() => dataOf(ask()))
  onShow(async () => {
    const data = await request.run().catch(() => undefined)
    if (data !== overtaken && data !== undefined) take(data)
  })
}
