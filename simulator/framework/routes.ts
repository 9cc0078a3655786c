import type { SampleUser } from './service'

/**
 * One call that a service answers: one route for each line of a mini-app's endpoint table, with the same types:
 *
 *   post<VisitQuery, VisitPage>('/api/museum/order/page/b', 'assistant:museum:query', ({ keyword, ...query }) =>
 *     paged(visits.filter(visit => matches(keyword, visit.visitor_phone)), query)),
 *
 * The handler receives everything that was sent: the fields of query, path and body, including files. Its result
 * becomes the `data` of a successful reply; `refuse('…')` stops it with a message for the user. A `Response` is sent as
 * it is.
 */
export interface Route {
  method: string
  path: string
  /** Needs no login. */
  open?: boolean
  handler: Handler<object>
}

/** Callers may leave out any field or send it as null. */
export type Sent<Body> = Body extends unknown[] ? Body : { [Name in keyof Body]?: Body[Name] | null }

type Handler<Body, Data = unknown> = (sent: Sent<Body>, caller: Caller) => Data | Response | Promise<Data | Response>

/** The user who sends the request, known by the token in the header or in the field `token`. */
export interface Caller extends SampleUser {
  /** Whether the user has one of these permission keys, or the key for everything. */
  may(...keys: string[]): boolean
  /** Refuses the request unless the user has one of these keys. */
  need(...keys: string[]): void
}

/** One permission key, or several of which any is enough. */
type Permissions = string | string[]

function route(method: string) {
  function create<Body extends object = object, Data = unknown>(path: string, handler: Handler<Body, Data>): Route
  function create<Body extends object = object, Data = unknown>(path: string, permissions: Permissions, handler: Handler<Body, Data>): Route
  function create<Body extends object>(path: string, permissions: Permissions | Handler<Body>, handler?: Handler<Body>): Route {
    if (typeof permissions === 'function') return { method, path, handler: permissions as Handler<object> }
    return {
      method,
      path,
      handler(sent, caller) {
        caller.need(...[permissions].flat())
        return handler!(sent as Sent<Body>, caller)
      }
    }
  }
  return create
}

export const get = route('GET')
export const post = route('POST')
export const put = route('PUT')

/** Marks a route that needs no login. Its caller is then a user without permissions. */
export const open = (route: Route): Route => ({ ...route, open: true })

/** Thrown by `refuse`. */
export class Refusal extends Error {
  constructor(reason: string, readonly code: number | string = 500) {
    super(reason)
  }
}

/** Stops the request with a message for the user: `orders.find(…) ?? refuse('订单不存在')`. */
export function refuse(reason: string, code?: number | string): never {
  throw new Refusal(reason, code)
}

/** Returns the value, or refuses the request if it is missing. */
export function demand<Value>(value: Value | null | undefined | '', reason: string): Value {
  return value === null || value === undefined || value === '' ? refuse(reason) : value
}

/** The result of a call before the service words it. */
export interface Outcome {
  success: boolean
  /** 200, or the code of the refusal (default 500). */
  code: number | string
  text: string
  data: unknown
}

/** Builds the body of a reply. */
export type Wording = (outcome: Outcome) => object

export const usualWording: Wording = ({ success, code, text, data }) =>
  ({ success, returnCode: String(code), returnMsg: text, data })
