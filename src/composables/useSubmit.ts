import { computed, reactive, ref } from 'vue'
import { hasNoAnswer } from '@/api/failure'
import { NO_REASON } from '@/api/reply'
import { confirm, tellReason, UserError } from '@/common/utils/messages'
import { addToMessage, clearToast, feedback, toast } from '@/platform/feedback'
import { onBack, onShow, onUnload, usePage } from '@/platform/page'
import { renewPages } from '@/platform/pages'
import { useForm } from './useForm'

export interface Submission<R> {
  /** What is changed, where a page makes several changes: the record, and its step. A lost answer then concerns only this one. */
  record?: string | number
  /** Checks, questions and look-ups before the call. Returning false cancels without a message. */
  before?: () => Promise<boolean | void>
  /** Throws if the service refuses, as `dataOf` does. */
  send: () => Promise<R>
  /** Toast after a success. Without it, users who have left the page are told that the answer has come. */
  success?: string
  /** Runs after a success. If the page closes then, use `after`. */
  done?: (reply: R) => void
  /**
   * Closes the page after a success: once the user has read the toast, or as soon as they go back. If another page is
   * open by then, it runs when the user returns. Until the page closes, its forms stay locked.
   */
  after?: (reply: R) => void
  /** Milliseconds until `after` runs; 1000 by default. */
  delay?: number
  /** Locks and reloads what was changed, also after a lost answer. By default, all that the page shows is old until it has reloaded. */
  renew?: () => void
}

export interface SubmitOptions {
  /** Ignores taps for this many milliseconds after a form was sent. */
  pause?: number
  /** Shows the reason of a failure; in a toast by default. */
  tell?: (reason: string) => unknown
  /** False for a mere look-up: the user may go back meanwhile, and it can be repeated without a question. */
  changes?: boolean
  /** What the page changes, if the ids among its parameters don't tell: for example because they change with each step. */
  subject?: string | number | null
}

/** The pages that are about to close after a success. Their forms can't be sent again. */
const closingPages = reactive(new Set<number>())

/** Closes the page after a success, as described at `after`. */
function useClosing() {
  const page = usePage()
  let close: (() => void) | undefined
  /** The delay is over, but another page was in front. */
  let isOverdue = false

  function closeNow(): void {
    isOverdue = !page.inFront()
    if (isOverdue) return
    const action = close
    close = undefined
    action?.()
  }
  onShow(() => void (isOverdue && closeNow()))
  // Going back a single page could show a page that `after` skips.
  onBack(() => {
    if (close) page.later(0, closeNow)
    return !close
  })
  onUnload(() => closingPages.delete(page.id))

  return {
    isClosing: () => closingPages.has(page.id),
    closeAfter(delay: number, action: () => void): void {
      closingPages.add(page.id)
      close = action
      if (delay) page.later(delay, closeNow)
      else closeNow()
    }
  }
}

/**
 * What got no answer to its latest change: a page's path, the ids it was opened with, and the record if it makes several
 * changes. The user may have left the page to check, as the message says, and opened it again.
 */
const unanswered = new Set<string>()
export const tellDoubt = () => addToMessage('操作可能已经生效，请先核对')
export const confirmRepeat = () => confirm('上次提交没有收到答复，可能已经生效。请先核对。', { confirmText: '仍要提交' })

/** No failed reload covers it. */
const tellOutcome = (reason: string) => tellReason(reason, { outcome: true })

/**
 * Sends a form once, however often its button is tapped. Until the answer arrives, the user can't go back, for ten seconds at
 * most. If the page has closed before the form is sent, nothing is sent.
 *
 * After a failure the button works again. A change without an answer may have been made: the user is told so, what the pages
 * show is reloaded, and the next change on this page is sent only if the user insists, also if it was closed and opened again.
 */
export function useSubmit({ pause = 0, tell = tellOutcome, changes = true, subject }: SubmitOptions = {}) {
  const page = usePage()
  const form = changes ? useForm() : undefined
  const { isClosing, closeAfter } = useClosing()
  const tapped = ref(false)
  const sending = ref(false)
  const busy = computed(() => tapped.value || isClosing())
  let sentAt = -Infinity
  /** The change that is being sent. If its page closes, the user could open it again and send the same. */
  let pending: string | undefined
  onUnload(() => void (pending && unanswered.add(pending)))

  /** Most clients tell a failure themselves. Other messages don't count, such as those of the next page. */
  const isTold = () => feedback.toast?.yields || feedback.dialogs.some(({ page: owner }) => !owner || owner.id === page.id)

  function takeFailure(error: unknown, change: string, renew?: () => void): void {
    if (!hasNoAnswer(error)) return void unanswered.delete(change)
    unanswered.add(change)
    form?.markUnanswered()
    tellDoubt()
    if (!renew) return renewPages()
    page.renewOthers()
    renew()
  }

  async function submit<R>({ record = '', before, send, success, done, after, delay = 1000, renew }: Submission<R>): Promise<R | undefined> {
    // `performance.now()` goes on steadily when somebody sets the phone's clock.
    if (busy.value || performance.now() - sentAt < pause) return
    tapped.value = true
    const change = [page.path, subject ?? page.ids, record].join(' ')
    let release: (() => void) | undefined
    let reply: R
    try {
      if ((await before?.()) === false) return
      if (changes && unanswered.has(change) && !(await confirmRepeat())) return
      if (page.isClosed()) return
      sentAt = performance.now()
      clearToast()
      sending.value = true
      if (changes) {
        pending = change
        release = page.hold()
      }
      reply = await send()
      if (changes) unanswered.delete(change)
    } catch (error) {
      // There is always a reason to read.
      const reason = (error instanceof UserError && error.message) || (isTold() ? '' : NO_REASON)
      // Of a form that was left before it was sent, there is nothing to tell.
      if (reason && (release || page.inFront())) tell(reason)
      if (release) takeFailure(error, change, renew)
      if (!(error instanceof UserError)) throw error
      return
    } finally {
      release?.()
      pending = undefined
      tapped.value = sending.value = false
    }

    form?.markSent()
    // Who has left the page sees nothing of what else tells the result there, and might send it again.
    const text = success ?? (changes && page.isClosed() ? '提交已有答复，请核对' : '')
    if (text) toast(text, { outcome: true })
    if (changes) {
      page.renewOthers()
      if (!renew) page.markOld()
    }
    if (after) closeAfter(delay, () => after(reply))
    else done?.(reply)
    renew?.()
    return reply
  }

  return {
    /** From the tap until the form can be sent again. */
    busy,
    /** While the request is under way. */
    sending,
    submit
  }
}
