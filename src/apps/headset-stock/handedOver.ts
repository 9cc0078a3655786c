import { onReady, usePage } from '@/platform/page'
import { tell } from './app'
import type { StockDocument } from './documents'

/** The document that the page `before` has handed over. Without one there is nothing to do here but to go back to it. */
export function useDocument(before: string): StockDocument | undefined {
  const page = usePage<{ document?: StockDocument }>()
  const { document } = page.parameters
  onReady(async () => {
    if (document) return
    await tell('未能获取订单信息')
    page.backTo(before)
  })
  return document
}
