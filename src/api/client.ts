import { UserError } from '@/common/utils/messages'
import { storage } from '@/common/utils/storage'
import { platformName, type HttpReply } from '@/platform/host'
import { send, type TransportFailure } from '@/platform/http'
import { log } from '@/platform/log'
import { topPage } from '@/platform/pages'
import type { BaseAddress } from './environments'
import { perCall, type Loading } from './loading'
import { hearAnswer } from './signedOut'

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
  /** Behind the base address. */
  url: string
  header: Record<string, string>
  data?: unknown
  timeout?: number
  /** The client shows its loading indicator. */
  loading?: boolean
  /** The user hears nothing of a failure. */
  silent?: boolean
  /** The caller judges a refusal itself: it is not toasted. */
  judged?: boolean
  /** Whether it may change something; all but a GET may when absent. */
  writes?: boolean
}

/**
 * What a call rejects with. It has a message only where the service gave one: everything else the client has told
 * the user already, as far as there was something to tell. A reply that was refused comes along.
 */
export class RequestFailure extends UserError implements Partial<Reply>, Partial<TransportFailure> {
  declare statusCode?: number
  declare data?: Envelope
  declare header?: Record<string, string>
  declare errMsg?: string
  /** The call may have changed something, even if no answer came. */
  declare writes?: boolean

  constructor(outcome: Reply | TransportFailure, message?: string | null, writes?: boolean) {
    super(message ?? '')
    Object.assign(this, outcome, { writes })
  }
}

/** Where a mini-app keeps its login. */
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
  /** Decides what the user sees when a call has ended, and how it settles. */
  replyRule: ReplyRule
  /** Toasted on an error status and a broken connection. */
  failureText: string
  /** On a broken connection, where that differs. */
  brokenText?: string
  /** Milliseconds, for calls without a time-out of their own. */
  timeout?: number
  /** Cookies go out and are kept. */
  cookies?: boolean
  /** Before the token. */
  scheme?: string
  tokenHeaders: string[]
  /** The headers `system` and `channel` go along. */
  deviceHeaders?: boolean
  loading: Loading
  /** The titles of the log lines that are written before sending. */
  lines?: { token?: string; header?: string; base?: string; call?: string }
}

export interface Ending {
  call: Call
  client: ClientSettings
  /** Absent when no answer came. */
  reply?: Reply
  failure?: TransportFailure
  /** The user has gone on to another page since. */
  isLeft?: boolean
}

/** Gives the caller the reply, or throws a `RequestFailure`. */
export type ReplyRule = (ending: Ending) => Reply

const usual = {
  login: storedLogin('token'),
  tokenHeaders: ['Authorization'],
  loading: perCall,
  failureText: '服务异常，请稍后再试！'
}

export function createClient(settings: Omit<ClientSettings, keyof typeof usual> & Partial<ClientSettings>) {
  const client: ClientSettings = { ...usual, ...settings }
  const { lines = {} } = client

  /** The headers of a call; uploads take them too. */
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
    const ended = client.loading.start(call)
    const base = client.base()
    if (lines.base) log.write(lines.base, base)
    if (lines.call) log.write(lines.call, call)
    const ending: Ending = { call, client }
    const asking = topPage.value
    try {
      const { method, url, header, data, timeout = client.timeout } = call
      const reply = await send({ method, url: base + url, header, data, timeout, cookies: client.cookies ?? false })
      ending.reply = { ...reply, data: reply.data ?? {} }
      hearAnswer(ending.reply)
    } catch (error) {
      ending.failure = error as TransportFailure
      ending.isLeft = asking !== undefined && asking !== topPage.value
    }
    ended()
    return client.replyRule(ending)
  }

  return { header, request, baseUrl: client.base, login: client.login }
}
export type Client = ReturnType<typeof createClient>
