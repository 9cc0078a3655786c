import type { HttpBindings } from '@hono/node-server'
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response'
import { Hono, type Context } from 'hono'
import { fileStore } from './files/store'
import { ownPages } from './guard'
import { seenBody, type SeenRequest } from './seen-request'
import { serviceApi } from './framework/api'
import { createBackEnd } from './framework/createBackEnd'
import type { SampleUser, Service } from './framework/service'

/** A prepared answer to the next matching request, sent instead of the service's own. */
export interface PreparedReply {
  /** The request's path or the end of it. */
  path: string
  /** Any method unless set. */
  method?: string
  /** Default 200. With neither status nor body, the service itself answers after the delay. */
  status?: number
  body?: unknown
  /** Delay in milliseconds. */
  delay?: number
  /** Breaks the connection without answering. */
  drop?: boolean
  /** The service handles the request, but its answer is lost. */
  lost?: boolean
  /** How many requests it answers. Default 1. */
  times?: number
}

type Env = { Bindings: HttpBindings }

/** The main and the second production gateway, the test back end, and the warehouse's environments. */
const bases = /^\/(?:gateway2?|test|warehouse\/[^/]+)(?=\/)/
const prefix = /^\/Norvelapp(?=\/)/

const wait = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds))

/** Serves all back ends: every service answers below every base. */
export function backEnd(services: Service[], users: SampleUser[]): Hono<Env> {
  /** The simulator's origin, known from the first request on. */
  let origin = ''
  const files = fileStore(() => origin)
  let answering: ReturnType<typeof createServices> | undefined
  let seen: SeenRequest[] = []
  let prepared: PreparedReply[] = []

  function createServices() {
    const made = serviceApi(services, () => createBackEnd(users, files))
    made.api.notFound(context => {
      console.error(`No service has ${context.req.method} ${context.req.path}`)
      return context.json({ timestamp: Date.now(), status: 404, error: 'Not Found', message: 'No message available', path: context.req.path }, 404)
    })
    made.api.onError((error, context) => {
      console.error(error)
      return context.json({ timestamp: Date.now(), status: 500, error: 'Internal Server Error', message: error.message, path: context.req.path }, 500)
    })
    return made
  }

  function nextReply(method: string, path: string): PreparedReply | undefined {
    const index = prepared.findIndex(reply =>
      path.endsWith(reply.path.split('?')[0]!) && (reply.method ?? method).toUpperCase() === method)
    const reply = prepared[index]
    if (!reply) return
    const left = (reply.times ?? 1) - 1
    if (left > 0) prepared[index] = { ...reply, times: left }
    else prepared.splice(index, 1)
    return reply
  }

  async function answer(context: Context<Env>): Promise<Response> {
    const { method, url, path, raw } = context.req
    const body = method === 'GET' || method === 'HEAD' ? undefined : await raw.arrayBuffer()
    seen.push({
      method,
      path,
      query: context.req.query(),
      headers: context.req.header(),
      body: await seenBody(body, context.req.header('content-type') ?? '')
    })

    const reply = nextReply(method, path)
    if (reply?.delay) await wait(reply.delay)
    if (reply?.drop) return broken(context)
    if (reply && (reply.status !== undefined || reply.body !== undefined)) {
      const { status = 200, body = {} } = reply
      const text = typeof body === 'string' ? body : JSON.stringify(body)
      return new Response(status === 204 ? null : text, { status, headers: { 'Content-Type': 'application/json;charset=UTF-8' } })
    }

    const inner = new URL(url)
    origin ||= inner.origin
    inner.pathname = path.replace(bases, '').replace(prefix, '')
    answering ??= createServices()
    const answered = await answering.api.fetch(new Request(inner, { method, headers: raw.headers, body }))
    return reply?.lost ? broken(context) : answered
  }

  return new Hono<Env>()
    .route('/', files.routes)
    .use(ownPages)
    .get('/backend/requests', context => context.json(seen))
    .delete('/backend/requests', context => {
      seen = []
      return context.body(null, 204)
    })
    .post('/backend/replies', async context => {
      prepared.push(...[await context.req.json<PreparedReply | PreparedReply[]>()].flat())
      return context.body(null, 204)
    })
    .post('/backend/reset', context => {
      answering?.reset()
      prepared = []
      return context.body(null, 204)
    })
    .all('*', (context, next) => (bases.test(context.req.path) ? answer(context) : next()))
}

/** Sends invalid HTTP, so that the browser fails at once. It may silently retry a request whose connection just closes. */
function broken({ env }: Context<Env>): Response {
  env.incoming.socket.end('connection broken')
  return RESPONSE_ALREADY_SENT
}
