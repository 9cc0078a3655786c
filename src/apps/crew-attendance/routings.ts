import { accepted, dataOf } from '@/api/reply'
import { isExpired } from '@/api/signedOut'
import { $http } from './app'
import type { Trip } from './endpoints'

const TRIES = 3
const words = { refused: '网络异常', status: '网络异常', broken: '网络异常，请稍后重试！' }

/**
 * Finds the routings for the typed text. The first replies are often empty or errors, so the search is repeated, with
 * the text typed by then. It is not repeated if there was no reply at all: that would only keep the user waiting.
 */
export async function findRoutings(typed: () => string): Promise<Trip | undefined> {
  for (let attempt = 1; ; attempt++) {
    const call = $http.obtainRoutingByERP({ routing: typed() })
    const reply = await call.catch(() => undefined)
    const found = reply && accepted(reply) && reply.data.data?.routings?.length
    const isFinal = !reply || isExpired(reply.statusCode) || isExpired(reply.data.returnCode)
    if (found || isFinal || attempt === TRIES) return dataOf(call, words)
  }
}
