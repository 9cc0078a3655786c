import { UserError } from '@/common/utils/messages'
import { encoded, withQuery } from '@/platform/http'
import type { Client, Envelope, Reply } from './client'

/**
 * A mini-app's calls are a table with one line each:
 *
 *   getTasks: post<TaskQuery, Task[]>('/quorlet-server/system/plan/findList'),
 *   getTask: get<number, Task>('/quorlet-server/system/plan/getListInfo/{id}'),
 *   changePassword: put<Passwords>('/usercenter/password', { form: true, loading: true })
 *
 * The types are the caller's argument (none by default), the `data` of the reply, and the reply's fields beside `data`.
 */
export interface Endpoint<In, Body> extends Flags {
  method: string
  /**
   * Added to the base address. `{id}` is replaced with the argument's field `id`, or with the argument itself if it isn't
   * a record. Use a function if the path depends on the environment.
   */
  path: string | (() => string)
  /** Never set: these two only carry the types of the argument and the reply. */
  argument?: In
  body?: Body
}

export interface Flags {
  /** Shows the loading indicator while the call runs. */
  loading?: boolean
  /** Sends the body form-encoded. */
  form?: boolean
  /** Sends the fields as the query, without a body. A GET always does. */
  inQuery?: boolean
  /** Fields that are sent in addition to the caller's. */
  fields?: Record<string, unknown>
  /** Also sends the login token as the field `token`. */
  token?: boolean
  /** In milliseconds. Default: the time-out of the mini-app's client. */
  timeout?: number
  /** The user is not told about a failure. */
  silent?: boolean
}

const endpoint = (method: string) =>
  <In = void, Data = unknown, Beside = unknown>(path: Endpoint<In, never>['path'], flags: Flags = {}): Endpoint<In, Envelope<Data> & Beside> =>
    ({ method, path, ...flags })

/** Sends the caller's fields as the query. */
export const get = endpoint('GET')
export const post = endpoint('POST')
export const put = endpoint('PUT')

// With `unknown` instead of `any`, no table would fit.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
type EndpointTable = Record<string, Endpoint<any, any>>

export type Functions<Table extends EndpointTable> = {
  [Name in keyof Table]: Table[Name] extends Endpoint<infer In, infer Body> ? (argument: In) => Promise<Reply<Body>> : never
}

/** Fills the placeholders. Values are encoded, so that none can add another part to the path. */
const filled = (path: string, argument: unknown): string => path.replace(/\{(\w+)\}/g, (_, name: string) => {
  const part = String(typeof argument === 'object' ? (argument as Record<string, unknown> | null)?.[name] : argument)
  // Browsers resolve these to another path even if they are encoded.
  if (part === '.' || part === '..') throw new UserError('编号有误')
  return encoded(part)
})

/** Creates a function for each line of the table, which sends the call with the client. `defaults` apply to every line. */
export function endpointFunctions<Table extends EndpointTable>(client: Client, table: Table, defaults: Flags = {}): Functions<Table> {
  const call = ({ method, path, form, inQuery, fields, token, timeout, loading, silent }: Endpoint<unknown, unknown>) => async (argument: unknown) => {
    const url = filled(typeof path === 'string' ? path : path(), argument)
    const data = fields || token ? { ...(token && { token: client.login.token() }), ...fields, ...(argument as object) } : argument
    return client.request({
      method,
      url: inQuery ? withQuery(url, data) : url,
      header: client.header(form ? { contentType: 'formData' } : {}),
      data: inQuery ? undefined : data,
      timeout,
      loading,
      silent
    })
  }
  return Object.fromEntries(Object.entries(table).map(([name, endpoint]) => [name, call({ ...defaults, ...endpoint })])) as Functions<Table>
}
