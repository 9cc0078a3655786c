import { hideLoading, showLoading } from '@/platform/feedback'
import type { Call } from './client'

/** How a mini-app's calls drive the one loading indicator. */
export interface Loading {
  /** Runs when a call starts; what it returns runs when the call has ended. */
  start(call: Call): () => void
  /** What a reply rule does to have the indicator away. */
  hide(): void
}

/** Shown where the call asks for it; the reply rule hides it. */
export const perCall: Loading = {
  start(call) {
    if (call.loading) showLoading()
    return () => {}
  },
  hide: hideLoading
}

/** Shown where the call asks for it, once it has taken longer than half a second. */
export const delayed: Loading = {
  start(call) {
    if (!call.loading) return () => {}
    const timer = setTimeout(showLoading, 500)
    return () => {
      clearTimeout(timer)
      hideLoading()
    }
  },
  hide() {}
}
