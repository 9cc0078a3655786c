import { withQuery } from '@/platform/http'
import type { Client, Envelope, Reply } from './client'

/**
 * A mini-app's calls as data, one line each:
 *
 *   getTasks: post<TaskQuery, Task[]>('/quorlet-server/system/plan/findList'),
 *   getTask: get<number, Task>(id => `/quorlet-server/system/plan/getListInfo/${id}`),
 *   changePassword: put<Passwords>('/usercenter/password', { form: true, loading: true })
 *
 * The types are what the caller hands over (nothing, unless named), the `data` of the reply, and fields beside it.
 */
export interface Endpoint<In, Body> extends Flags {
  method: string
  /** Behind the base address; made from what the caller hands over, where that belongs into it. */
  path: string | ((argument: In) => string)
  /** Holds the type of the reply; never set. */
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

/** Makes the table's functions, each sending its call through the mini-app's request client. `usual` holds where a line names nothing else. */
export function endpointFunctions<Table extends EndpointTable>(client: Client, table: Table, usual: Flags = {}): Functions<Table> {
  const call = ({ method, path, form, inQuery, fields, token, timeout, loading, silent, judged }: Endpoint<unknown, unknown>) => (argument: unknown) => {
    const url = typeof path === 'string' ? path : path(argument)
    const data = fields || token ? { ...(token && { token: client.login.token() }), ...fields, ...(argument as object) } : argument
    return client.request({
      method,
      url: inQuery ? withQuery(url, data) : url,
      header: client.header(form ? { contentType: 'formData' } : {}),
      data: inQuery ? undefined : data,
      timeout,
      loading,
      silent,
      judged
    })
  }
  return Object.fromEntries(Object.entries(table).map(([name, endpoint]) => [name, call({ ...usual, ...endpoint })])) as Functions<Table>
}
