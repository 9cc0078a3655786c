import { showLoading } from '@/platform/feedback'

/** Shows the loading indicator with this text and blocks all taps until the work is done. */
export async function withLoading<T>(text: string, work: () => Promise<T>): Promise<T> {
  const hide = showLoading(text)
  try {
    return await work()
  } finally {
    hide()
  }
}
