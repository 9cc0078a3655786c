import { computed, reactive, ref } from 'vue'
import { isOutcomeUnknown } from '@/api/failure'
import { NO_REASON } from '@/api/reply'
import { UserError, tellReason } from '@/common/utils/messages'
import { addToToast, endOutcome, feedback, messageCount, toast, topDialog } from '@/platform/feedback'
import { onBack, onShow, onUnload, usePage } from '@/platform/page'
import { onlyOnce, type IsDone } from './onlyOnce'
import { usePageRecords } from './pageRecords'
import { useForm } from './useForm'

export interface Submission<R> {
  /** Checks and questions before the call. Returning false cancels without a message. */
  before?: () => Promise<boolean | void>
  /** Throws if the service refuses, as `dataOf` does. */
  send: () => Promise<R>
  /**
   * Needed if the page doesn't show the record that is changed: asks the service whether an attempt without an answer was
   * carried out. If so, it counts as a success without a reply.
   */
  isDone?: IsDone
  /** Toast after a success. */
  success?: string
  /** Runs after a success, if the page stays open. */
  done?: (reply: R) => void
  /**
   * Closes the page after a success: once the user has read the toast, or as soon as they go back. If another page is
   * open by then, it runs when the user returns. Until the page closes, its forms stay locked.
   */
  after?: (reply: R) => void
  /** Milliseconds until `after` runs; 1000 by default. */
  delay?: number
}

export interface SubmitOptions {
  /** Ignores taps for this many milliseconds after a form was sent. */
  pause?: number
  /** Shows the reason of a failure; in a toast by default. */
  tell?: (reason: string) => unknown
  /** False for a mere look-up: the user may go back meanwhile, and the input doesn't count as unsent. */
  changes?: boolean
}

/** Adds to the message about a failure that the change may have been made, so that the user checks before sending it again. */
function addDoubt(): void {
  const doubt = '操作可能已经生效，请先核对'
  const dialog = feedback.dialogs.at(-1)
  if (dialog) dialog.content += `\n${doubt}`
  else addToToast(doubt)
}

/** The pages that are about to close after a success. Their forms can't be sent again. */
const closingPages = reactive(new Set<string>())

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
  onUnload(() => closingPages.delete(page.layer))

  return {
    isClosing: () => closingPages.has(page.layer),
    closeAfter(delay: number, action: () => void): void {
      closingPages.add(page.layer)
      close = action
      if (delay) page.later(delay, closeNow)
      else closeNow()
    }
  }
}

/**
 * Sends a form once, however often its button is tapped. Until the answer arrives, the user can't go back.
 *
 * After a failure the button works again, and the user always reads a reason: that of the service, or a general one if
 * nothing else has told them yet. If a change got no answer, it may have been made: the user is told so, and the records of
 * the page are reloaded before anything else can be sent.
 */
export function useSubmit({ pause = 0, tell = tellReason, changes = true }: SubmitOptions = {}) {
  const page = usePage()
  const form = changes ? useForm() : undefined
  const records = usePageRecords()
  const { isClosing, closeAfter } = useClosing()
  const sendOnce = onlyOnce()
  const tapped = ref(false)
  const sending = ref(false)
  const busy = computed(() => tapped.value || isClosing())
  let sentAt = -Infinity

  function endSending(): void {
    sending.value = false
    page.sending.delete(sending)
  }

  async function submit<R>({ before, send, isDone, success, done, after, delay = 1000 }: Submission<R>): Promise<R | undefined> {
    // `performance.now()` goes on steadily when somebody sets the phone's clock.
    if (busy.value || performance.now() - sentAt < pause) return
    tapped.value = true
    // A call without any effect on success only reads.
    const mayChange = changes && Boolean(success ?? done ?? after)
    if (mayChange && records.areOutdated()) {
      await records.reloadOutdated()
      tapped.value = false
      return void toast(records.areOutdated() ? '上次操作可能已经生效，更新后才能继续' : '内容已更新，请核对后继续')
    }

    /** If there are more messages than this, the user has already been told of a failure. */
    let messagesBefore = messageCount()
    /** What the service says about an attempt without an answer; undefined if it can't tell. */
    let wasDone: boolean | undefined
    const askWhetherDone: IsDone = async since => {
      const messagesSoFar = messageCount()
      wasDone = undefined
      wasDone = await isDone?.(since)
      // Messages about the lost answer no longer apply, those of `isDone` do.
      if (wasDone) messagesBefore = messagesSoFar
      return wasDone ?? false
    }
    let reply: R
    try {
      if ((await before?.()) === false) return void (tapped.value = false)
      // Questions that `before` has asked don't count.
      messagesBefore = messageCount()
      sentAt = performance.now()
      endOutcome()
      sending.value = true
      if (changes) page.sending.add(sending)
      reply = await sendOnce(send, askWhetherDone)
    } catch (error) {
      const reason = error instanceof UserError ? error.message : ''
      const isWanted = changes || page.inFront()
      if (isWanted && (reason || (messageCount() === messagesBefore && !topDialog.value))) tell(reason || NO_REASON)
      const isAnswerLost = sending.value && mayChange && isOutcomeUnknown(error)
      endSending()
      if (isAnswerLost) {
        if (wasDone !== false) {
          addDoubt()
          form?.markUnanswered()
        }
        await form?.ignoreFieldsRemovedBy(records.reloadAll)
      }
      tapped.value = false
      if (!(error instanceof UserError)) throw error
      return
    }

    endSending()
    form?.markSent()
    if (mayChange) records.countChange()
    if (success) toast(success, { outcome: true })
    // The reason of an earlier failure no longer applies.
    else if (messageCount() === messagesBefore) feedback.toast = null
    tapped.value = false
    if (after) closeAfter(delay, () => after(reply))
    else done?.(reply)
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
