import { showLoading } from '@/platform/feedback'

/** Tells what is being done, and takes all taps until then. */
export async function withLoading<T>(text: string, work: () => Promise<T>): Promise<T> {
  const hide = showLoading(text)
  try {
    return await work()
  } finally {
    hide()
  }
}
