import { UserError, tellReason } from '@/common/utils/messages'
import { readsOutcome } from '@/platform/feedback'
import { RequestFailure } from './client'

/** Tells why an action ended early, such as a failed call; without a message the user has been told already. */
export function tellFailure(error: unknown, tell: (reason: string) => unknown = tellReason): undefined {
  if (!(error instanceof UserError)) throw error
  if (error.message) tell(error.message)
}

/** The same for what shows in its own place that it has not come: it covers no news of what the user has just done. */
export function tellUnloaded(error: unknown, tell?: (reason: string) => unknown): void {
  if (!(error instanceof UserError) || !readsOutcome()) tellFailure(error, tell)
}

/** Nobody has heard from the service. Also where the screen has words of its own for it. */
export const isSilence = (error: unknown): boolean =>
  error instanceof RequestFailure ? Boolean(error.errMsg) : error instanceof UserError && isSilence(error.cause)

/** The call may have changed something, and no answer tells whether it has. Also where the screen has words of its own for it. */
export const isUnanswered = (error: unknown): boolean =>
  error instanceof RequestFailure ? Boolean(error.errMsg && error.writes) : error instanceof UserError && isUnanswered(error.cause)
