import { hasNoAnswer } from '@/api/failure'

/** Asks the service whether a request sent at or after `since` (milliseconds since the epoch) was carried out although its answer got lost. */
export type IsDone = (since: number) => Promise<boolean>

/** If the service refuses the question, for example for lack of a permission, the request is sent. Without any answer it isn't. */
function falseIfRefused(error: unknown): false {
  if (hasNoAnswer(error)) throw error
  return false
}

/**
 * Creates a function that sends one thing until it is done, and never twice. If an attempt gets no answer, the service
 * may have carried it out: `isDone` asks it then, and again before the next attempt. If it was done, that counts as a
 * success without a reply.
 */
export function onlyOnce() {
  /** When the first of the attempts without an answer was sent. */
  let lostSince: number | undefined
  async function isFound(isDone: IsDone, otherwise: (error: unknown) => false): Promise<boolean> {
    if (lostSince === undefined || !(await isDone(lostSince).catch(otherwise))) return false
    // The next one is another: a form may stay open and send again.
    lostSince = undefined
    return true
  }

  return async <R>(send: () => Promise<R>, isDone: IsDone = async () => false): Promise<R> => {
    if (await isFound(isDone, falseIfRefused)) return undefined as R
    const sentAt = Date.now()
    try {
      const reply = await send()
      lostSince = undefined
      return reply
    } catch (error) {
      lostSince = hasNoAnswer(error) ? lostSince ?? sentAt : undefined
      // If the service can't be asked now, the next attempt asks first.
      if (await isFound(isDone, () => false)) return undefined as R
      throw error
    }
  }
}
