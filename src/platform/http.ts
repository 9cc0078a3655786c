import { host, type HttpCall, type HttpReply } from './host'

export interface RequestSettings {
  method: string
  url: string
  header?: Record<string, string>
  /** The query fields of a GET, otherwise the body. */
  data?: unknown
  /** In milliseconds. Default: 60,000. */
  timeout?: number
  cookies?: boolean
}

/** The rejection of a request that got no HTTP response. Its text is for the log, not for the user. */
export interface TransportFailure {
  errMsg: string
}

/** Sends a request. Resolves with any HTTP response, whatever its status, and rejects if there is none. */
export async function send(request: RequestSettings): Promise<HttpReply> {
  const method = request.method.toUpperCase()
  const header = { ...request.header }
  const call = {
    method,
    url: method === 'GET' ? withQuery(request.url, request.data) : request.url,
    header,
    body: method === 'GET' ? undefined : encodeBody(request.data, header),
    timeout: request.timeout ?? 60_000,
    cookies: request.cookies ?? true
  }
  return host().send?.(call) ?? sendByBrowser(call)
}

async function sendByBrowser(call: HttpCall): Promise<HttpReply> {
  const timeout = new AbortController()
  const timer = setTimeout(() => timeout.abort(), call.timeout)
  try {
    const response = await fetch(call.url, {
      method: call.method,
      headers: call.header,
      body: call.body,
      credentials: call.cookies ? 'same-origin' : 'omit',
      cache: 'no-store',
      signal: timeout.signal
    })
    const text = await response.text()
    return { statusCode: response.status, data: parsed(text), header: Object.fromEntries(response.headers) }
  } catch (error) {
    throw { errMsg: `request:fail ${timeout.signal.aborted ? 'timeout' : (error as Error).message}` } satisfies TransportFailure
  } finally {
    clearTimeout(timer)
  }
}

/** The value of a JSON text, or the text itself if it isn't JSON. */
export function parsed(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

/** Adds the fields to the address as its query. Undefined fields are left out, null is sent. */
export function withQuery(url: string, data: unknown): string {
  const query = formText(data)
  if (!query) return url
  return `${url}${url.includes('?') ? '&' : '?'}${query}`
}

/** Encodes a text for an address. One that was cut may end in half an emoji, which can't be encoded and is replaced. */
export const encoded = (text: string): string => encodeURIComponent(text.replace(/\p{Surrogate}/gu, '\uFFFD'))

function formText(data: unknown): string {
  if (typeof data !== 'object' || data === null) return ''
  return Object.entries(data)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encoded(typeof value === 'object' ? JSON.stringify(value) : String(value))}`)
    .join('&')
}

function encodeBody(data: unknown, header: Record<string, string>): string | undefined {
  if (data === undefined || data === null) return undefined
  if (typeof data === 'string') return data
  const type = Object.entries(header).find(([name]) => name.toLowerCase() === 'content-type')?.[1] ?? ''
  return type.startsWith('application/x-www-form-urlencoded') ? formText(data) : JSON.stringify(data)
}
