import type { SampleUser } from './service'

/**
 * What a service answers, one route for each line of a mini-app's endpoint table, with the same types:
 *
 *   post<VisitQuery, VisitPage>('/api/museum/order/page/b', 'assistant:museum:query', ({ keyword, ...query }) =>
 *     paged(visits.filter(visit => matches(keyword, visit.visitor_phone)), query)),
 *
 * The work gets all that was sent: the fields of query, path and body, files too. What it gives becomes the `data` of
 * a success in the service's wording; `refuse('…')` ends it with a reason for the user. A `Response` goes out as it is.
 */
export interface Route {
  method: string
  path: string
  /** Answers those too who are not signed in. */
  open?: boolean
  work: Work<object>
}

/** What arrives: callers may leave out, or send as null, whatever they like. */
export type Sent<Body> = Body extends unknown[] ? Body : { [Name in keyof Body]?: Body[Name] | null }

type Work<Body, Data = unknown> = (sent: Sent<Body>, caller: Caller) => Data | Response | Promise<Data | Response>

/** Who asks: the user whose login came in the header, or as the field `token`. */
export interface Caller extends SampleUser {
  /** Holds one of these permission keys, or all there are. */
  may(...keys: string[]): boolean
  /** Refuses those who hold none of these keys. */
  need(...keys: string[]): void
}

/** One key, or several of which any will do. */
type Rights = string | string[]

function route(method: string) {
  function withRights<Body extends object = object, Data = unknown>(path: string, work: Work<Body, Data>): Route
  function withRights<Body extends object = object, Data = unknown>(path: string, rights: Rights, work: Work<Body, Data>): Route
  function withRights<Body extends object>(path: string, rights: Rights | Work<Body>, work?: Work<Body>): Route {
    if (typeof rights === 'function') return { method, path, work: rights as Work<object> }
    return {
      method,
      path,
      work(sent, caller) {
        caller.need(...[rights].flat())
        return work!(sent as Sent<Body>, caller)
      }
    }
  }
  return withRights
}

export const get = route('GET')
export const post = route('POST')
export const put = route('PUT')

/** For what is asked before signing in; the caller is then nobody, without rights. */
export const open = (route: Route): Route => ({ ...route, open: true })

/** Thrown by `refuse`. */
export class Refusal extends Error {
  constructor(reason: string, readonly code: number | string = 500) {
    super(reason)
  }
}

/** Ends the work with a reason that the user reads: `orders.find(…) ?? refuse('订单不存在')`. */
export function refuse(reason: string, code?: number | string): never {
  throw new Refusal(reason, code)
}

/** The value, or a refusal where it is missing. */
export function demand<Value>(value: Value | null | undefined | '', reason: string): Value {
  return value === null || value === undefined || value === '' ? refuse(reason) : value
}

/** What came of a call, before the service words it. */
export interface Outcome {
  success: boolean
  /** 200, or the code of the refusal: 500 unless the service gave one. */
  code: number | string
  text: string
  data: unknown
}

/** Makes the body of a reply. */
export type Wording = (outcome: Outcome) => object

export const usualWording: Wording = ({ success, code, text, data }) =>
  ({ success, returnCode: String(code), returnMsg: text, data })
