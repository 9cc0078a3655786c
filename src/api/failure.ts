import { UserError, tellReason } from '@/common/utils/messages'

/** Tells why an action ended early, such as a failed call; without a message the user has been told already. */
export function tellFailure(error: unknown, tell: (reason: string) => unknown = tellReason): undefined {
  if (!(error instanceof UserError)) throw error
  if (error.message) tell(error.message)
}
