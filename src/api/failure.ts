import { UserError, tellReason } from '@/common/utils/messages'
import { dropWaitingToast, feedback, isOutcomeShown } from '@/platform/feedback'
import { RequestFailure } from './client'
import { signedOut } from './signedOut'

/** Tells the user why an action has failed. Without a message, they have already been told. Rethrows unexpected errors. */
export function tellFailure(error: unknown, tell: (reason: string) => unknown = tellReason): undefined {
  if (!(error instanceof UserError)) throw error
  if (error.message) tell(error.message)
}

/**
 * The same for content that shows by itself that it didn't load: doesn't replace the result of the user's last action. With
 * `afterChange`, the text names what has failed, because the reason alone would read as if the change had been refused.
 */
export function tellLoadFailure(error: unknown, tell: (reason: string) => unknown = tellReason, afterChange = false): void {
  if (!(error instanceof UserError)) throw error
  dropWaitingToast()
  if (isOutcomeShown()) return
  const name = (reason: string) => (afterChange ? `内容未能更新：${reason}` : reason)
  if (error.message) tell(name(error.message))
  // The client has told a broken connection, but not what it was for.
  else if (afterChange && feedback.toast?.yields) tellReason(name(feedback.toast.text))
}

/** Whether no answer came from the service. It may have carried out the call all the same. */
export const hasNoAnswer = (error: unknown): boolean =>
  error instanceof RequestFailure
    ? Boolean(error.errMsg) || [502, 503, 504].includes(error.statusCode!)
    : error instanceof UserError && hasNoAnswer(error.cause)

/**
 * For a look-up that the user can do without: resolves to undefined if the service refuses it, and tells them the reason.
 * Rejects if there is no answer, because another try may help then.
 */
export const unlessRefused = <T>(answer: Promise<T>): Promise<T | undefined> => answer.catch(error => {
  if (hasNoAnswer(error) || signedOut.value) throw error
  return tellFailure(error, reason => tellReason(reason, { yields: true }))
})
