import { computed, reactive, ref } from 'vue'
import { isUnanswered } from '@/api/failure'
import { NO_REASON } from '@/api/reply'
import { UserError, tellReason } from '@/common/utils/messages'
import { addToToast, endOutcome, feedback, messageCount, question, toast } from '@/platform/feedback'
import { onBack, onShow, onUnload, usePage } from '@/platform/page'
import { onlyOnce, type IsDone } from './onlyOnce'
import { usePageRecords } from './pageRecords'
import { useForm } from './useForm'

export interface Submission<R> {
  /** Checks and questions ahead of the call; answering false gives up without a word. */
  before?: () => Promise<boolean | void>
  /** A refusal is thrown, as `dataOf` does it. */
  send: () => Promise<R>
  /**
   * For a form whose page shows no record of what it sends: asks the service whether a try that got no answer has been
   * done all the same. It then counts as a success, without a reply.
   */
  isDone?: IsDone
  /** Shown once it has been sent. */
  success?: string
  /** Runs after a success that leaves the page open. */
  done?: (reply: R) => void
  /**
   * Runs once the success has been read, or when the user goes back meanwhile; the form stays locked until it closes.
   * Where he has opened another page meanwhile, it runs when he comes back.
   */
  after?: (reply: R) => void
  /** Milliseconds before `after`; at once when 0. */
  delay?: number
}

export interface SubmitOptions {
  /** Taps that come so many milliseconds after a sent one are ignored. */
  pause?: number
  /** How the user reads the reason of a failure; in a toast, unless set. */
  tell?: (reason: string) => unknown
  /** False: it only looks something up. The user may go back meanwhile, and what he has entered for it is nothing to lose. */
  changes?: boolean
}

/** Below the reason, wherever the user reads it: sending again might do it twice. */
function addDoubt(): void {
  const doubt = '操作可能已经生效，请先核对'
  const dialog = feedback.dialogs.at(-1)
  if (dialog) dialog.content += `\n${doubt}`
  else addToToast(doubt)
}
/** The pages that are about to close, since something has been sent there. None of their forms goes out any more. */
const closing = reactive(new Set<string>())

/**
 * Sends a form once, however often its button is tapped. A refusal and a failed call free the button, and never end
 * without a word: the reason, or a fixed text where there is none and nobody has told the user yet. Where no answer came
 * to what tells its success or closes the page, it may have been done all the same: the user is told so, and what the
 * page shows is asked for again before anything more is sent.
 * Until the answer has come, the user's back holds.
 */
export function useSubmit({ pause = 0, tell = tellReason, changes = true }: SubmitOptions = {}) {
  const page = usePage()
  const form = changes ? useForm() : undefined
  const records = usePageRecords()
  const tapped = ref(false)
  const sending = ref(false)
  const busy = computed(() => tapped.value || closing.has(page.layer))
  onUnload(() => closing.delete(page.layer))
  let sentAt = -Infinity

  const sendOnce = onlyOnce()

  let waiting: (() => void) | undefined
  const inFront = (action: () => void) => () => void (page.inFront() ? action() : waiting = action)
  onShow(() => {
    waiting?.()
    waiting = undefined
  })

  /** What the page does next. Going back by a single page would show what there was before. */
  let next: (() => void) | undefined
  onBack(() => {
    if (next) page.later(0, next)
    return !next
  })

  function release(): void {
    sending.value = false
    page.sending.delete(sending)
  }

  async function submit<R>({ before, send, isDone, success, done, after, delay = 1000 }: Submission<R>): Promise<R | undefined> {
    // The page's own clock: setting the phone's must not lock the form.
    if (busy.value || performance.now() - sentAt < pause) return
    tapped.value = true
    const mayChange = changes && Boolean(success ?? done ?? after)
    if (mayChange && records.areOld()) {
      await records.renewOld()
      tapped.value = false
      return void toast(records.areOld() ? '上次操作可能已经生效，更新后才能继续' : '内容已更新，请核对后继续')
    }
    let heard = messageCount()
    /** The service knows that a lost try has done nothing. */
    let isUndone = false
    const isFound: IsDone = async since => {
      isUndone = false
      const found = await isDone?.(since)
      isUndone = found === false
      // What was told of the lost answer no longer holds.
      if (found) heard = messageCount()
      return found ?? false
    }
    let reply: R
    try {
      if ((await before?.()) === false) return void (tapped.value = false)
      // A question ahead of the call tells nothing of how it ended.
      heard = messageCount()
      sentAt = performance.now()
      endOutcome()
      sending.value = true
      if (changes) page.sending.add(sending)
      reply = await sendOnce(send, isFound)
    } catch (error) {
      const reason = error instanceof UserError ? error.message : ''
      const isHeard = changes || page.inFront()
      if (isHeard && (reason || (messageCount() === heard && !question.value))) tell(reason || NO_REASON)
      const inDoubt = sending.value && mayChange && isUnanswered(error)
      release()
      if (inDoubt) {
        if (!isUndone) {
          addDoubt()
          form?.unanswered()
        }
        await form?.through(records.reload)
      }
      tapped.value = false
      if (!(error instanceof UserError)) throw error
      return
    }
    release()
    form?.sent()
    if (mayChange) records.changed()
    if (success) toast(success, { outcome: true })
    // Why the last try failed must not stand above what this one has done.
    else if (messageCount() === heard) feedback.toast = null
    tapped.value = false
    if (!after) {
      done?.(reply)
      return reply
    }
    closing.add(page.layer)
    next = inFront(() => {
      next = undefined
      after(reply)
    })
    if (delay) page.later(delay, () => next?.())
    else next()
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
