import { UserError } from '@/common/utils/messages'
import { withQuery } from '@/platform/http'
import type { Client, Envelope, Reply } from './client'

/**
 * A mini-app's calls as data, one line each:
 *
 *   getTasks: post<TaskQuery, Task[]>('/quorlet-server/system/plan/findList'),
 *   getTask: get<number, Task>('/quorlet-server/system/plan/getListInfo/{id}'),
 *   changePassword: put<Passwords>('/usercenter/password', { form: true, loading: true })
 *
 * The types are what the caller hands over (nothing, unless named), the `data` of the reply, and fields beside it.
 */
export interface Endpoint<In, Body> extends Flags {
  method: string
  /**
   * Behind the base address. In the place of `{id}` stands the caller's field `id`, or what he hands over where that is
   * no record. A function is for a path that follows the environment.
   */
  path: string | (() => string)
  /** They hold the types of what the caller hands over and of the reply; never set. */
  argument?: In
  body?: Body
}

export interface Flags {
  /** Shows the loading indicator while the call runs. */
  loading?: boolean
  /** Sends the body form-encoded. */
  form?: boolean
  /** Sends the fields as the query, without a body; a GET does so anyway. */
  inQuery?: boolean
  /** Fields that go along with the caller's. */
  fields?: Record<string, unknown>
  /** The login token goes along as the field `token`. */
  token?: boolean
  /** Milliseconds, where the mini-app's own time-out is not meant. */
  timeout?: number
  /** The user hears nothing of a failure. */
  silent?: boolean
  /** The caller judges a refusal itself: it is not toasted. */
  judged?: boolean
  /** Of a GET that changes something. */
  writes?: boolean
}

const endpoint = (method: string) =>
  <In = void, Data = unknown, Beside = unknown>(path: Endpoint<In, never>['path'], flags: Flags = {}): Endpoint<In, Envelope<Data> & Beside> =>
    ({ method, path, ...flags })

/** Sends the caller's record as the query. */
export const get = endpoint('GET')
export const post = endpoint('POST')
export const put = endpoint('PUT')

// The argument's type stands where any table fits.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
type EndpointTable = Record<string, Endpoint<any, any>>

export type Functions<Table extends EndpointTable> = {
  [Name in keyof Table]: Table[Name] extends Endpoint<infer In, infer Body> ? (argument: In) => Promise<Reply<Body>> : never
}

/** Each field fills one part of the path, whatever signs it has. */
const filled = (path: string, argument: unknown): string => path.replace(/\{(\w+)\}/g, (_, name: string) => {
  const part = String(typeof argument === 'object' ? (argument as Record<string, unknown> | null)?.[name] : argument)
  // These lead to another path, also when they are encoded.
  if (part === '.' || part === '..') throw new UserError('编号有误')
  return encodeURIComponent(part.toWellFormed())
})

/** Makes the table's functions, each sending its call through the mini-app's request client. `usual` holds where a line names nothing else. */
export function endpointFunctions<Table extends EndpointTable>(client: Client, table: Table, usual: Flags = {}): Functions<Table> {
  const call = ({ method, path, form, inQuery, fields, token, timeout, loading, silent, judged, writes }: Endpoint<unknown, unknown>) => async (argument: unknown) => {
    const url = filled(typeof path === 'string' ? path : path(), argument)
    const data = fields || token ? { ...(token && { token: client.login.token() }), ...fields, ...(argument as object) } : argument
    return client.request({
      method,
      url: inQuery ? withQuery(url, data) : url,
      header: client.header(form ? { contentType: 'formData' } : {}),
      data: inQuery ? undefined : data,
      timeout,
      loading,
      silent,
      judged,
      writes
    })
  }
  return Object.fromEntries(Object.entries(table).map(([name, endpoint]) => [name, call({ ...usual, ...endpoint })])) as Functions<Table>
}
