import { isSilence, isUnanswered } from '@/api/failure'

/** Tells whether what was sent from `since` on, in milliseconds since the epoch, has been done all the same. */
export type IsDone = (since: number) => Promise<boolean>

/** Whoever may not ask can't wait for an answer either. */
function cannotTell(error: unknown): false {
  if (isSilence(error)) throw error
  return false
}

/**
 * Sends one thing until it has been done. A try that got no answer may have done it: the service is asked then, and again
 * ahead of the next try, and what it knows counts as a success without a reply.
 */
export function onlyOnce() {
  /** When the first of the tries went out that got no answer. */
  let lostSince: number | undefined
  return async <R>(send: () => Promise<R>, isDone: IsDone = async () => false): Promise<R> => {
    if (lostSince !== undefined && (await isDone(lostSince).catch(cannotTell))) return undefined as R
    const sentAt = Date.now()
    try {
      const reply = await send()
      lostSince = undefined
      return reply
    } catch (error) {
      lostSince = isUnanswered(error) ? lostSince ?? sentAt : undefined
      // Where that can't be had either, the next try asks first.
      if (lostSince !== undefined && (await isDone(lostSince).catch(() => false))) return undefined as R
      throw error
    }
  }
}
