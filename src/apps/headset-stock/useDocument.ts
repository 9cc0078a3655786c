import { onReady, usePage } from '@/platform/page'
import { tell } from './app'
import type { StockDocument } from './documents'

/** Returns the document that the page `previous` has passed. If there is none, tells the user and goes back to that page. */
export function useDocument(previous: string): StockDocument | undefined {
  const page = usePage<{ document?: StockDocument }>()
  const { document } = page.parameters
  onReady(async () => {
    if (document) return
    await tell('未能获取订单信息')
    page.backTo(previous)
  })
  return document
}
