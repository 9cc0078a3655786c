import { Stopped, toast } from '@/common/utils/messages'

/** Toasts why an action ended early, such as a failed call; without a message the user has been told already. */
export function tellFailure(error: unknown): undefined {
  if (!(error instanceof Stopped)) throw error
  toast(error.message)
}
