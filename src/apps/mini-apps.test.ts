/*
 * Holds one table, `expected`, against the behaviour of each mini-app in the catalogue.
 * `describe.each` joins a name to its line of the table, `start` loads and launches that mini-app
 * behind a simulated host, and the `call` it returns sends the request named in the line with a
 * chosen answer. The tests then compare the device store, the request, the toast and the dialogs.
 * The store is emptied before each test but not by `start`, so two starts in one test act as two
 * launches on the same device. The last block covers launches that the table can't describe.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import type { RunnableMiniApp } from '@/frame/start'
import type { HttpCall, HttpReply } from '@/platform/host'
import { catalogue } from './catalogue'

/* Starts every mini-app with a launch text and sends one request: what is stored, where the request goes, how each reply is handled. */

interface MiniAppModule {
  default: RunnableMiniApp
  /**
   * The argument is optional because the tests call each function without one; only the address,
   * headers and body that the endpoint itself supplies are compared.
   */
  $http: Record<string, (argument?: unknown) => Promise<unknown>>
}
/**
 * The glob is lazy: each value is a function that imports the module. That lets `start` prepare
 * the host before any code of the mini-app runs. The keys are relative paths such as
 * `./pay-slips/app.ts`.
 */
const modules = import.meta.glob<MiniAppModule>('./*/app.ts')

/** What the user sees after a reply, and what the caller gets. */
interface Outcome {
  /**
   * With `reply` the promise is fulfilled, even if the reply reports an error, and the caller has
   * to look into it. With `failure` the promise is rejected.
   */
  caller: 'reply' | 'failure'
  /** The message of the failure, for the user. */
  message?: string
  /**
   * If this is left out, the test requires that no toast is shown.
   */
  toast?: string
  /** Whether the dialog about the expired login is shown. */
  loginDialog?: true
  /**
   * If this is left out, a token that was stored at the launch must still be there after the
   * reply.
   */
  login?: 'deleted'
}

interface Expected {
  /** What is in the device store after a start. */
  stores: Record<string, unknown>
  /** The function that is called, the path after the base address, and the body. */
  call: string
  path: string
  /**
   * If this is left out, the request must have no body.
   */
  body?: unknown
  product: string
  test: string
  /** Whether double quotes around the name of the environment are ignored. */
  ignoresQuotes: boolean
  /**
   * Compared as a whole, so an additional header fails the test as well as a missing one.
   */
  headers: Record<string, string>
  expired: Outcome
  error: Outcome
  broken: Outcome
}

const MAIN = '/gateway/Norvelapp'
const SECOND = '/gateway2/Norvelapp'
const SORRY = '服务异常，请稍后再试！'
const kept = { token: 'login-1', environment: 'product' }
const json = { 'Content-Type': 'application/json' }
const login = { Authorization: 'login-1', ...json }
const device = { ...login, system: 'IOS', channel: 'SERVICE_APP' }
const user = (appPath: string) => `/usercenter/kelpie/getInfo?token=login-1&appPath=${appPath}`
/**
 * The body is compared as text, so the order of the two keys matters.
 */
const signedIn = (appPath: string) => JSON.stringify({ token: 'login-1', appPath })

/**
 * The groups below are starting points for the lines of the table. Spreading is shallow and the
 * last value wins: `{ ...depot, ...quiet }` replaces the whole `error` outcome, so the toast of
 * `depot` disappears with it instead of being merged.
 */
const depot: Omit<Expected, 'path'> = {
  stores: kept, call: 'getInfo', product: MAIN, test: '/test', ignoresQuotes: true, headers: login,
  expired: { caller: 'reply', loginDialog: true },
  error: { caller: 'reply', toast: SORRY },
  broken: { caller: 'failure', toast: SORRY }
}
/** For mini-apps whose screens show all failures themselves. */
const quiet: Partial<Expected> = { error: { caller: 'reply' }, broken: { caller: 'failure' } }
const userCentre = { path: '/usercenter/kelpie/getInfoByJson', body: signedIn('kelpieApp'), headers: device }
/**
 * Unlike in `depot`, an error status rejects the call here, and an environment in quotes isn't
 * recognised.
 */
const media: Omit<Expected, 'path'> = {
  stores: kept, call: 'getUserInfo', product: MAIN, test: '/test', ignoresQuotes: false, headers: device,
  expired: { caller: 'reply', loginDialog: true },
  error: { caller: 'failure', toast: SORRY },
  broken: { caller: 'failure', toast: SORRY }
}
/**
 * Differs from `depot` in that an expired login is also deleted from the device store.
 */
const lounge: Omit<Expected, 'path'> = {
  stores: kept, call: 'getUserInfo', product: MAIN, test: '/test', ignoresQuotes: true, headers: login,
  expired: { caller: 'reply', loginDialog: true, login: 'deleted' },
  error: { caller: 'reply', toast: SORRY },
  broken: { caller: 'failure', toast: SORRY }
}
const crew: Omit<Expected, 'path'> = {
  ...lounge, ignoresQuotes: false,
  error: { caller: 'reply', toast: '网络异常，请稍后重试！' },
  broken: { caller: 'failure', toast: '网络异常，请稍后重试！' }
}
/**
 * An expired login rejects the call here, while in `media` the caller still gets the reply.
 */
const supervision: Omit<Expected, 'path'> = {
  ...media, headers: login,
  expired: { caller: 'failure', loginDialog: true }
}

/**
 * Needs a line for each name in the catalogue. Values after a spread override the group:
 * `headset-stock` expects `message` instead of `toast`, so its failure carries the text and
 * nothing is shown. `lounge-orders-legacy` has the same base for product and test, so its
 * environment makes no difference to the address.
 */
const expected: Record<string, Expected> = {
  'depot-tasks': { ...depot, ...quiet, path: '/quorlet-server/getInfo?appPath=quorlet-server' },
  'depot-stats': { ...depot, ...quiet, path: '/quorlet-server/getInfo?appPath=quorlet-server' },
  'depot-feedback': { ...depot, ...quiet, path: '/getInfo', product: `${MAIN}/quorlet-server`, test: '/test/quorlet-server' },
  'rider-dispatch': { ...depot, ...userCentre, path: '/usercenter/kelpie/getInfoByJson' },
  'meal-collection': { ...depot, ...userCentre },
  'headset-stock': { ...depot, ...userCentre, expired: { caller: 'failure', loginDialog: true }, error: { caller: 'failure', message: SORRY }, broken: { caller: 'failure', message: SORRY } },
  'dining-room-office': { ...depot, ...userCentre, expired: { caller: 'failure', loginDialog: true }, error: { caller: 'failure', toast: SORRY } },

  'media-maintenance': { ...media, path: '/railway-media-inspect/getInfo' },
  'station-media-posting': { ...media, path: '/railway-media-inspect/getInfo' },
  'train-media-posting': { ...media, path: '/railway-media-inspect/getInfo' },
  'mall-write-off': { ...media, call: 'getTodoList', path: '/mall-portal/order/verify/list' },
  'media-library': { ...media, call: 'getStationList', path: '/railway-media-query/advertising-media/getStationList' },
  'construction-works': { ...media, path: '/railway-media-query/project/common/getUserInfo' },
  'staff-meal-booking': { ...media, path: user('staff-food') },
  'meal-box-weighing': { ...media, ...userCentre },

  'ordering-stats': {
    ...lounge, path: user('operation'), stores: { ...kept, vipRoomId: 7 }, product: SECOND,
    error: { caller: 'reply', toast: '网络似乎开小差了呢,请稍后重试！' },
    broken: { caller: 'failure', toast: '网络似乎开小差了呢,请稍后重试！' }
  },
  'lounge-orders': { ...lounge, path: user('viproom'), stores: { ...kept, vipRoomId: 7 } },
  'lounge-orders-legacy': { ...lounge, path: '/ruoyi/kelpie/getInfo?token=login-1', stores: { token: 'login-1', viproomId: 7 }, product: SECOND, test: SECOND },
  'museum-orders': { ...lounge, path: user('museum'), stores: { ...kept, vipRoomId: 7 } },
  'train-service': { ...lounge, ...quiet, call: 'getInfo', path: user('profitIntegration') },

  'crew-attendance': { ...crew, call: 'crewTypePostNameQuery', path: '/hr-manager/staffSign/crewTypePostNameQuery' },
  'leave-overview': { ...crew, call: 'queryAttendanceData', path: '/hr-manager/wSAttendanceType/queryAttendanceData' },
  'pay-slips': { ...crew, ...quiet, path: user('hr-manager') },
  'train-qr-assistant': { ...crew, path: user('orderingfood') },

  'transport-supervision': {
    ...supervision, path: '/passenger-monitor/permission/getInfo', stores: { ...kept, source: 'trainsupervision' }, headers: { ...json, Authorization: 'Bearer login-1' },
    broken: { caller: 'failure', toast: '网络异常，请稍后再试！' }
  },
  'vector-control': { ...supervision, path: '/usercenter/kelpie/getInfoByJson', body: signedIn('vectorPrevent') },

  'shop-epidemic-control': {
    stores: { 'mall-token': 'login-1', environment: 'product', qrCode: 'Q%201' }, call: 'checkQrCode', path: '/misc-service/qrcodeInfo/checkQrCode/b', product: SECOND, test: '/test', ignoresQuotes: false,
    headers: { ...json, Authorization: 'Bearer login-1' },
    expired: { caller: 'failure', message: '登录状态已失效,请重新登录!' }, error: { caller: 'failure' }, broken: { caller: 'failure' }
  },
  'device-warehouse': {
    stores: { token: 'login-1', ENV: 'product' }, call: 'storageList', path: '/api/manage/storage/list', product: '/warehouse/product', test: '/warehouse/test', ignoresQuotes: false,
    headers: { ...login, Token: 'login-1' },
    expired: { caller: 'reply' }, error: { caller: 'reply' }, broken: { caller: 'failure' }
  }
}

/**
 * One text serves all mini-apps, so it has both `vipRoomId` and `viproomId`, and `user` is JSON
 * text inside the JSON. `JSON.stringify` drops fields that are undefined, so `launchText({ token:
 * undefined })` gives a launch text without a token, not one with an empty token.
 */
const launchText = (fields: object = {}) => JSON.stringify({
  token: 'login-1',
  environment: 'product',
  vipRoomId: 7,
  viproomId: 7,
  source: 'trainsupervision',
  sceneParams: 'https://shop.example/code?qrCode=Q%201',
  user: JSON.stringify({ userId: 5, userLoginName: 'W01', userName: '林安', postName: '领班' }),
  permissions: [],
  ...fields
})

/**
 * Collects the entries of one mini-app without their prefix: `pay-slips/token` becomes `token`.
 * The slash in the prefix matters, since otherwise `lounge-orders` would also collect the entries
 * of `lounge-orders-legacy`.
 */
const stored = (name: string) => Object.fromEntries(
  Object.keys(localStorage)
    .filter(key => key.startsWith(`${name}/`))
    .map(key => {
      const text = localStorage.getItem(key)!
      // `ENV` is stored as plain text, which `JSON.parse` would reject; the other values are JSON.
      return [key.slice(name.length + 1), key.endsWith('/ENV') ? text : JSON.parse(text)]
    })
)

const answering = (statusCode: number, data: unknown): HttpReply => ({ statusCode, data, header: {} })

/** Starts the mini-app from scratch, as the staff app does. Requests that it sends at launch get no answer. */
async function start(name: string, text: string | undefined) {
  // Modules keep state, such as the toast shown last. Without the reset, a second start would get
  // the already evaluated modules instead of fresh ones.
  vi.resetModules()
  // The promise never settles, so requests sent at launch can't show a toast or change the store
  // while a test is looking at them.
  const send = vi.fn((_call: HttpCall): Promise<HttpReply> => new Promise(() => {}))
  // Has to be in place before the import below, because the mini-app's modules may read the host
  // as soon as they are evaluated.
  window.host = { launchText: text, platform: 'ios', send }
  const module = await modules[`./${name}/app.ts`]!()
  // Imported here and not at the top of the file: after the reset, only a new import yields the
  // same instances that the mini-app uses. A static import of `feedback` would show the state of
  // another instance.
  const { launchMiniApp } = await import('@/frame/start')
  const { feedback } = await import('@/platform/feedback')
  launchMiniApp(module.default)
  // Lets the microtasks that the launch has already queued run before the test looks at the
  // results.
  await Promise.resolve()

  /** Sends the mini-app's call; `answer` is null for a broken connection. */
  async function call(answer: HttpReply | null) {
    // Forgets the requests of the launch, so that `lastCall` below belongs to this call. It's
    // needed because `transport-supervision` and others share the one `send` with their own
    // requests.
    send.mockClear()
    send.mockImplementation(async () => answer ?? Promise.reject({ errMsg: 'request:fail' }))
    // Both ways of settling become a plain object with the key `reply` or `failure`. A rejection
    // therefore doesn't end the test, and a comparison with the wrong key fails.
    const outcome = await module.$http[expected[name]!.call]!().then(reply => ({ reply }), failure => ({ failure }))
    return { outcome, sent: send.mock.lastCall![0] }
  }
  return { call, feedback, send, module }
}

// The first start compiles the mini-app.
vi.setConfig({ testTimeout: 30_000 })

beforeEach(() => {
  localStorage.clear()
  vi.spyOn(console, 'log').mockImplementation(() => {})
  vi.spyOn(console, 'error').mockImplementation(() => {})
})

/**
 * Runs while the tests are being collected, so a mini-app that was added to the catalogue without
 * a line here stops the file with its name instead of going untested.
 */
function expectedOf(name: string): Expected {
  if (!expected[name]) throw new Error(`\`expected\` has no line for ${name}`)
  return expected[name]
}

describe.each(catalogue.map(({ name }) => ({ name, ...expectedOf(name) })))('$name', mini => {
  it('stores the launch values', async () => {
    await start(mini.name, launchText())
    expect(stored(mini.name)).toEqual(mini.stores)
  })

  it('keeps the values of an earlier start if the launch text is invalid', async () => {
    await start(mini.name, launchText())
    // The text breaks off, so it can't be parsed as JSON, and `login-2` must not reach the store
    // although it's readable in the text.
    const { feedback } = await start(mini.name, '{"token":"login-2","environment":')
    const { token: _, ...others } = mini.stores
    // `lounge-orders-legacy` is the exception: it loses its token but keeps `viproomId`.
    expect(stored(mini.name)).toEqual(mini.name === 'lounge-orders-legacy' ? others : mini.stores)
    expect(feedback.toast?.text).toBe(mini.name === 'transport-supervision' ? '系统错误，请重新登录' : undefined)
  })

  // Each row has the environment in the launch text and the base expected for it. With undefined
  // the field is missing, which means product. The last row has quotes within the value:
  // `pay-slips` then goes to product, `train-service` to test.
  it.each([
    ['product', 'product'],
    ['test', 'test'],
    [undefined, 'product'],
    ['"test"', mini.ignoresQuotes ? 'test' : 'product']
  ] as const)('calls the back end of the environment %s', async (environment, base) => {
    const { call } = await start(mini.name, launchText({ environment }))
    const { sent } = await call(answering(200, {}))
    // For `depot-feedback` in the test environment, this is `/test/quorlet-server` followed by
    // `/getInfo`.
    expect(sent.url).toBe(mini[base] + mini.path)
  })

  it('sends its headers and returns a successful reply', async () => {
    const { call, feedback } = await start(mini.name, launchText())
    const body = { returnCode: '200', success: true, data: { user: {} } }
    const { outcome, sent } = await call(answering(200, body))
    expect(sent.header).toEqual(mini.headers)
    expect(sent.body).toBe(mini.body)
    expect(outcome).toEqual({ reply: { statusCode: 200, data: body, header: {} } })
    expect([feedback.toast, feedback.dialogs.length]).toEqual([null, 0])
  })

  // The expired login arrives with the HTTP status 200 and is recognisable only by the code in the
  // body, which is given under both names in use. The null of the last row makes `call` reject as
  // the host does without a connection.
  it.each([
    ['an expired login', answering(200, { returnCode: 401, code: 401 }), mini.expired],
    ['an error status', answering(500, 'Internal error'), mini.error],
    ['a broken connection', null, mini.broken]
  ])('handles %s', async (_, answer, expectedOutcome) => {
    const { call, feedback } = await start(mini.name, launchText())
    const { outcome } = await call(answer)
    // A failure must carry the status, data and header of the answer besides its message. Without
    // an answer, spreading null adds nothing, so only the message is compared. A line without
    // `message` requires an empty one.
    expect(outcome).toMatchObject(expectedOutcome.caller === 'reply' ? { reply: answer } : { failure: { message: expectedOutcome.message ?? '', ...answer } })
    expect(feedback.toast?.text).toBe(expectedOutcome.toast)
    expect(feedback.dialogs.map(({ content }) => content)).toEqual(expectedOutcome.loginDialog ? ['登录状态已失效,请重新登录!'] : [])
    // `shop-epidemic-control` keeps its login as `mall-token`, so `token` is expected to be
    // missing there in all three cases.
    expect('token' in stored(mini.name)).toBe('token' in mini.stores && expectedOutcome.login !== 'deleted')
  })
})

describe('the launch of', () => {
  // The values are JSON strings that themselves contain JSON, so parsing them once gives text.
  const rights = { userInfo: '"{}"', permission: '"[]"' }
  const keepRights = () => Object.entries(rights).forEach(([key, text]) => localStorage.setItem(`headset-stock/${key}`, text))

  it('headset-stock deletes the permissions of the previous user', async () => {
    await start('headset-stock', launchText())
    keepRights()
    // The same token again means the same user, so the permissions have to survive this start.
    // Only the start with `login-2` may delete them.
    await start('headset-stock', launchText())
    expect(Object.keys(stored('headset-stock'))).toEqual(expect.arrayContaining(Object.keys(rights)))
    await start('headset-stock', launchText({ token: 'login-2' }))
    expect(stored('headset-stock')).toEqual({ token: 'login-2', environment: 'product' })

    // The second user's login has expired and was deleted; then somebody starts the mini-app without a login.
    keepRights()
    // No stored token is left to compare with, yet the permissions must go, or the next person
    // would inherit them.
    localStorage.removeItem('headset-stock/token')
    await start('headset-stock', launchText({ token: undefined }))
    expect(stored('headset-stock')).toEqual({ environment: 'product' })
  })

  it('staff-meal-booking keeps payments not yet reported to the service when another user signs in', async () => {
    await start('staff-meal-booking', launchText())
    const paidOrders = [{ orderId: 'YG1', paymentId: 'ZF1', report: 'payReturnForWx' }]
    localStorage.setItem('staff-meal-booking/paidOrders', JSON.stringify(paidOrders))
    localStorage.setItem('staff-meal-booking/userInfo', '{}')
    // `userInfo` belongs to the previous user and goes, while `paidOrders` is expected unchanged
    // beside the new token.
    await start('staff-meal-booking', launchText({ token: 'login-2' }))
    expect(stored('staff-meal-booking')).toEqual({ token: 'login-2', environment: 'product', paidOrders })
  })

  it('shop-epidemic-control works without a code', async () => {
    await start('shop-epidemic-control', undefined)
    expect(stored('shop-epidemic-control')).toEqual({ 'mall-token': '', environment: '' })
  })

  // `postName` is expected as `userPost`, and `phonenumber` must not appear in `crew`, since
  // `toEqual` rejects additional fields.
  const person = { userId: 5, userName: '林安', postName: '领班', employeeId: 'E5', phonenumber: '13800000000' }
  it.each([
    ['records', person, ['a:b:c']],
    ['JSON texts', JSON.stringify(person), '["a:b:c"]']
  ])('crew-attendance reads the user and permissions from %s', async (_, user, permissions) => {
    await start('crew-attendance', launchText({ user, permissions }))
    const { crew } = await import('@/apps/crew-attendance/app')
    expect(crew).toEqual({ user: { userId: 5, userName: '林安', userPost: '领班', employeeId: 'E5' }, permissions: ['a:b:c'] })
  })

  it('crew-attendance shows a message to users without a post', async () => {
    const { feedback } = await start('crew-attendance', launchText({ user: { userName: '林安' } }))
    expect(feedback.toast?.text).toBe('没有权限，请联系管理员')
  })

  // A user text of `null` still signs in, with 0 for the id, code and name. A launch text without
  // the field `user` signs in nobody and leaves the data empty.
  it.each([
    ['the staff app\'s user', launchText({ environment: 'test' }), true, { id: 5, code: 'W01', name: '林安', token: 'login-1' }],
    ['an empty user', launchText({ environment: 'test', user: 'null' }), true, { id: 0, code: 0, name: 0, token: 'login-1' }],
    ['nobody if the launch text has no user', launchText({ environment: 'test', user: undefined }), false, {}]
  ])('device-warehouse signs in %s', async (_, text, hasLogin, data) => {
    await start('device-warehouse', text)
    // Imported after the start, so that `$store` and `client` are those of the launched instance.
    const { $store, client } = await import('@/apps/device-warehouse/app')
    expect($store).toMatchObject({ hasLogin, data, versionName: 'product' })
    expect(client.baseUrl()).toBe('/warehouse/test/')
  })

  it('transport-supervision sends a report every minute, even if the launch text is invalid', async () => {
    // The spy has to exist before the start, because the timer is set during the launch. The test
    // then calls the recorded function itself instead of waiting a minute.
    const tick = vi.spyOn(window, 'setInterval')
    const { send } = await start('transport-supervision', 'no launch text')
    expect(tick.mock.lastCall![1]).toBe(60_000)
    expect(send).not.toHaveBeenCalled()
    ;(tick.mock.lastCall![0] as () => void)()
    // The launch text gave no environment, so the report goes to the product address.
    expect(send.mock.lastCall![0].url).toBe('/gateway/Norvelapp/passenger-monitor/problem/getDate')
  })
})
