import { Hono, type Context } from 'hono'
import { Refusal, usualWording, type Caller, type Outcome, type Route } from './routes'
import type { BackEnd, SampleUser, Service } from './service'

/** Serves several services below one address. Each is created from its samples when first asked, and again after a reset. */
export function serviceApi(services: Service[], createBackEnd: () => BackEnd) {
  let backEnd = createBackEnd()
  const made = new Map<Service, Route[]>()
  function routesOf(service: Service): Route[] {
    const routes = made.get(service) ?? service.routes(backEnd)
    made.set(service, routes)
    return routes
  }

  const api = new Hono()
  for (const service of services) {
    routesOf(service).forEach(({ method, path }, index) => {
      // Paths are written as in the endpoint tables, with `{id}` for a parameter.
      const address = (service.path ?? '') + path.replace(/\{(\w+)\}/g, ':$1')
      api.on(method, address, context => answer(context, service, routesOf(service)[index]!))
    })
  }

  async function answer(context: Context, { wording = usualWording }: Service, route: Route): Promise<Response> {
    const outcome = await outcomeOf(async () => {
      const sent = await sentBy(context)
      const login = context.req.header('Authorization')?.replace(/^Bearer\s*/, '') || (sent as { token?: string }).token
      const user = backEnd.users.find(({ token }) => token === login)
      return user || route.open ? route.handler(sent, callerFrom(user)) : context.json(signedOut)
    })
    if (outcome instanceof Response) return outcome
    // Requests that are too large are refused by the gateway, hence the HTTP status.
    return context.json(wording(outcome), outcome.code === 413 ? 413 : 200)
  }

  function reset() {
    backEnd = createBackEnd()
    made.clear()
  }
  return { api, reset }
}

/** All services report an expired login alike, whatever their wording. Some mini-apps read `returnCode`, others `code`. */
const text = '登录状态已失效，请重新登录'
const signedOut = { success: false, returnCode: 401, returnMsg: text, code: 401, msg: text, data: null }

async function outcomeOf(work: () => unknown): Promise<Outcome | Response> {
  try {
    const data = await work()
    return data instanceof Response ? data : { success: true, code: 200, text: '操作成功', data: data ?? null }
  } catch (error) {
    if (error instanceof Refusal) return { success: false, code: error.code, text: error.message, data: null }
    throw error
  }
}

const nobody: SampleUser = { token: '', role: '', miniApps: [], user: { userId: 0, userName: '' }, permissions: [] }

function callerFrom(user = nobody): Caller {
  const may = (...keys: string[]) => user.permissions.some(key => key === '*:*:*' || keys.includes(key))
  return {
    ...user,
    may,
    need(...keys) {
      if (!may(...keys)) throw new Refusal('暂无权限，请联系管理员')
    }
  }
}

/** Merges the fields of query, path and body. A list is passed on as it is. */
async function sentBy(context: Context): Promise<object> {
  const body = await bodyOf(context)
  return Array.isArray(body) ? body : { ...context.req.query(), ...context.req.param(), ...body }
}

async function bodyOf({ req }: Context): Promise<object | null> {
  if (/^(multipart|application\/x-www-form-urlencoded)/.test(req.header('Content-Type') ?? '')) return req.parseBody()
  const text = await req.text()
  if (!text) return null
  try {
    return JSON.parse(text)
  } catch {
    throw new Refusal('请求参数格式错误')
  }
}
