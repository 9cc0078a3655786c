import { ref } from 'vue'
import { tellFailure } from '@/api/failure'
import { toast } from '@/platform/feedback'
import { usePage } from '@/platform/page'

export interface Submission<R> {
  /** Checks and questions ahead of the call; answering false gives up without a word. */
  before?: () => Promise<boolean | void>
  send: () => Promise<R>
  /** Shown when the reply is no refusal. */
  success?: string
  /** Runs after a success that leaves the page open. */
  done?: () => void
  /** Runs once the success has been read, unless the user has left by then; the form stays locked until it closes. */
  after?: (reply: R) => void
  /** Milliseconds before `after`; at once when 0. */
  delay?: number
}

export interface SubmitOptions {
  /** Taps that come so many milliseconds after a sent one are ignored. */
  pause?: number
}

/**
 * Sends a form once, however often its button is tapped. A refusal is toasted and frees the button;
 * a failed call frees it too, and its message is toasted where it has one. `refusal` gives the text of a reply
 * that is none of a success, and undefined for a success.
 */
export function useSubmit<R>(refusal: (reply: R) => string | undefined = () => undefined, { pause = 0 }: SubmitOptions = {}) {
  const page = usePage()
  const busy = ref(false)
  const sending = ref(false)
  let sentAt = -Infinity

  async function submit<S extends R>({ before, send, success, done, after, delay = 1000 }: Submission<S>): Promise<S | undefined> {
    // The page's own clock: setting the phone's must not lock the form.
    if (busy.value || performance.now() - sentAt < pause) return
    busy.value = true
    sentAt = performance.now()
    let reply: S
    try {
      if ((await before?.()) === false) return void (busy.value = false)
      sending.value = true
      reply = await send()
    } catch (error) {
      busy.value = false
      return tellFailure(error)
    } finally {
      sending.value = false
    }
    const reason = refusal(reply)
    if (reason !== undefined) {
      busy.value = false
      if (reason) toast(reason)
      return
    }
    if (success) toast(success)
    if (!after) {
      busy.value = false
      done?.()
    } else if (delay) {
      page.later(delay, () => after(reply))
    } else {
      after(reply)
    }
    return reply
  }

  return {
    /** From the tap until the form may be sent again. */
    busy,
    /** The call is on its way. */
    sending,
    submit
  }
}
