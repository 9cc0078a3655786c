import { UserError } from '@/common/utils/messages'
import { storage } from '@/common/utils/storage'
import { hideLoading, showLoading } from '@/platform/feedback'
import { platformName, type HttpReply } from '@/platform/host'
import { send, type TransportFailure } from '@/platform/http'
import { log } from '@/platform/log'
import { topPage } from '@/platform/pages'
import type { BaseAddress } from './environments'
import { updateSignedOut } from './signedOut'

/** The body of a reply. Which fields it has depends on the service. */
export interface Envelope<Data = unknown> {
  returnCode?: number | string
  returnMsg?: string
  code?: number | string
  msg?: string
  message?: string
  success?: boolean | number | string
  data?: Data
}

export interface Reply<Body = Envelope> extends HttpReply {
  data: Body
}

export interface Call {
  method: string
  /** Added to the base address. */
  url: string
  header: Record<string, string>
  data?: unknown
  timeout?: number
  /** Shows the loading indicator. */
  loading?: boolean
  /** The user is not told about a failure. */
  silent?: boolean
}

/**
 * The rejection of a call. It has a message only if the user is still to be told something; the client has already told
 * them the rest. Includes the reply, if there was one.
 */
export class RequestFailure extends UserError implements Partial<Reply>, Partial<TransportFailure> {
  declare statusCode?: number
  declare data?: Envelope
  declare header?: Record<string, string>
  declare errMsg?: string

  constructor(outcome: Reply | TransportFailure, message?: string | null) {
    super(message ?? '')
    Object.assign(this, outcome)
  }
}

/** Reads and deletes the stored login of a mini-app. */
export interface Login {
  token(): string | undefined
  forget(): void
}

export const storedLogin = (key: string): Login => ({
  token: () => storage.getStorageDataSync<string>(key),
  forget: () => storage.removeStorageDataSync(key)
})

export interface ClientSettings {
  base: BaseAddress
  login: Login
  /** Decides whether a call resolves or rejects, and what the user is told. */
  replyRule: ReplyRule
  /** The toast for an error status or a broken connection. */
  failureText: string
  /** The toast for a broken connection, if it differs. */
  brokenText?: string
  /** In milliseconds, for calls without their own time-out. Default: 60,000. */
  timeout?: number
  /** Sends and stores cookies. Default: false. */
  cookies?: boolean
  /** Added before the token in its headers. */
  scheme?: string
  tokenHeaders: string[]
  /** Also sends the headers `system` and `channel`. */
  deviceHeaders?: boolean
  /** Shows the loading indicator only for calls that take longer, in milliseconds, and hides it when they end. */
  loadingDelay?: number
  /** Titles of the log lines that are written before sending. Lines without a title are left out. */
  lines?: { token?: string; header?: string; base?: string; call?: string }
}

export interface Ending {
  call: Call
  client: ClientSettings
  /** Absent when no answer came. */
  reply?: Reply
  failure?: TransportFailure
  /** The user has opened or closed a page since the call started. */
  hasLeft?: boolean
}

/** Returns the reply for the caller, or throws a `RequestFailure`. */
export type ReplyRule = (ending: Ending) => Reply

const defaults = {
  login: storedLogin('token'),
  tokenHeaders: ['Authorization'],
  failureText: '服务异常，请稍后再试！'
}

export function createClient(settings: Omit<ClientSettings, keyof typeof defaults> & Partial<ClientSettings>) {
  const client: ClientSettings = { ...defaults, ...settings }
  const { lines = {} } = client

  /** The headers of a call. */
  function header({ contentType }: { contentType?: 'formData' } = {}): Record<string, string> {
    const token = client.login.token()
    const system = platformName()
    if (lines.token) log.write(lines.token, token)
    const headers = {
      ...(token && Object.fromEntries(client.tokenHeaders.map(name => [name, (client.scheme ?? '') + token]))),
      ...(client.deviceHeaders && {
        system: { ios: 'IOS', android: 'Android' }[system] ?? system,
        channel: 'SERVICE_APP'
      }),
      'Content-Type': contentType === 'formData' ? 'application/x-www-form-urlencoded;charset=utf-8' : 'application/json'
    }
    if (lines.header) log.write(lines.header, headers)
    return headers
  }

  async function request(call: Call): Promise<Reply> {
    let timer: ReturnType<typeof setTimeout> | undefined
    if (call.loading && client.loadingDelay) timer = setTimeout(showLoading, client.loadingDelay)
    else if (call.loading) showLoading()
    const base = client.base()
    if (lines.base) log.write(lines.base, base)
    if (lines.call) log.write(lines.call, call)
    const ending: Ending = { call, client }
    const startPage = topPage.value
    try {
      const { method, url, header, data, timeout = client.timeout } = call
      const reply = await send({ method, url: base + url, header, data, timeout, cookies: client.cookies ?? false })
      ending.reply = { ...reply, data: reply.data ?? {} }
      updateSignedOut(ending.reply)
    } catch (error) {
      ending.failure = error as TransportFailure
      ending.hasLeft = startPage !== undefined && startPage !== topPage.value
    }
    if (timer) {
      clearTimeout(timer)
      hideLoading()
    }
    return client.replyRule(ending)
  }

  return { header, request, baseUrl: client.base, login: client.login }
}
export type Client = ReturnType<typeof createClient>
