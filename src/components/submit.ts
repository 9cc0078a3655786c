import { ref } from 'vue'
import { toast } from '../platform/feedback'
import { usePage } from '../platform/page'

export interface Submission<R> {
  send: () => Promise<R>
  /** Shown when the reply is no refusal. */
  success?: string
  /** Runs once the success has been read, unless the user has left by then; the form stays locked until it closes. */
  after?: () => void
  /** Milliseconds before `after`; at once when 0. */
  delay?: number
}

/**
 * Sends a form once, however often its button is tapped. A refusal is toasted and frees the button;
 * a broken call frees it too, and its message is the request client's. `refusal` gives the text of a reply
 * that is none of a success, and undefined for a success.
 */
export function useSubmit<R>(refusal: (reply: R) => string | undefined, { pause = 0 }: { /** Taps this soon after a sent one are ignored. */ pause?: number } = {}) {
  const page = usePage()
  const busy = ref(false)
  let sentAt = -Infinity

  async function submit<S extends R>({ send, success, after, delay = 1000 }: Submission<S>): Promise<S | undefined> {
    if (busy.value || Date.now() - sentAt < pause) return
    busy.value = true
    sentAt = Date.now()
    let reply: S
    try {
      reply = await send()
    } catch {
      busy.value = false
      return
    }
    const reason = refusal(reply)
    if (reason !== undefined) {
      busy.value = false
      if (reason) toast(reason)
      return
    }
    if (success) toast(success)
    if (!after) busy.value = false
    else if (delay) page.later(delay, after)
    else after()
    return reply
  }

  return { busy, submit }
}
