import { hideLoading, showLoading } from '@/platform/feedback'
import type { Call } from './client'

/** When a mini-app's calls show and hide the loading indicator. */
export interface Loading {
  /** Runs when a call starts. Returns a function that runs when the call has ended. */
  start(call: Call): () => void
  /** Called by the reply rules to hide the indicator. */
  hide(): void
}

/** Shown if the call has `loading`, until the reply rule hides it. */
export const perCall: Loading = {
  start(call) {
    if (call.loading) showLoading()
    return () => {}
  },
  hide: hideLoading
}

/** Shown if the call has `loading` and takes longer than half a second. */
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
