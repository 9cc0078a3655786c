import { beforeEach, describe, expect, it, vi } from 'vitest'
import { catalogue } from './catalogue'
import type { HttpCall, HttpReply } from '@/platform/host'
import type { RunnableMiniApp } from '@/frame/start'

/* Every mini-app is started from a launch text and sends one call: what it keeps, where it calls, how the call ends. */

interface MiniAppModule {
  default: RunnableMiniApp
  $http: Record<string, (argument?: unknown) => Promise<unknown>>
}
const modules = import.meta.glob<MiniAppModule>('./*/app.ts')

/** What the user sees of an ending, and what the caller gets. */
interface Ending {
  caller: 'reply' | 'refusal'
  /** The text that the refusal has for the user. */
  says?: string
  toast?: string
  /** The dialog that the login has expired. */
  asks?: true
  login?: 'forgotten'
}

interface Expected {
  /** What the device store holds after a start. */
  keeps: Record<string, unknown>
  /** The function that is called, the path behind the base address, and what the call sends. */
  call: string
  path: string
  sends?: unknown
  product: string
  test: string
  /** Takes a name in double quotes for the name. */
  unquotes: boolean
  headers: Record<string, string>
  expired: Ending
  error: Ending
  broken: Ending
}

const MAIN = '/gateway/Norvelapp'
const SECOND = '/gateway2/Norvelapp'
const SORRY = '服务异常，请稍后再试！'
const kept = { token: 'login-1', environment: 'product' }
const json = { 'Content-Type': 'application/json' }
const login = { Authorization: 'login-1', ...json }
const device = { ...login, system: 'IOS', channel: 'SERVICE_APP' }
const user = (appPath: string) => `/usercenter/kelpie/getInfo?token=login-1&appPath=${appPath}`
const signedIn = (appPath: string) => JSON.stringify({ token: 'login-1', appPath })

const depot: Omit<Expected, 'path'> = {
  keeps: kept, call: 'getInfo', product: MAIN, test: '/test', unquotes: true, headers: login,
  expired: { caller: 'reply', asks: true },
  error: { caller: 'reply', toast: SORRY },
  broken: { caller: 'refusal', toast: SORRY }
}
/** The screens word every failure themselves. */
const quiet: Partial<Expected> = { error: { caller: 'reply' }, broken: { caller: 'refusal' } }
const centre = { path: '/usercenter/kelpie/getInfoByJson', sends: signedIn('kelpieApp'), headers: device }
const media: Omit<Expected, 'path'> = {
  keeps: kept, call: 'getUserInfo', product: MAIN, test: '/test', unquotes: false, headers: device,
  expired: { caller: 'reply', asks: true },
  error: { caller: 'refusal', toast: SORRY },
  broken: { caller: 'refusal', toast: SORRY }
}
const lounge: Omit<Expected, 'path'> = {
  keeps: kept, call: 'getUserInfo', product: MAIN, test: '/test', unquotes: true, headers: login,
  expired: { caller: 'reply', asks: true, login: 'forgotten' },
  error: { caller: 'reply', toast: SORRY },
  broken: { caller: 'refusal', toast: SORRY }
}
const crew: Omit<Expected, 'path'> = {
  ...lounge, unquotes: false,
  error: { caller: 'reply', toast: '网络异常，请稍后重试！' },
  broken: { caller: 'refusal', toast: '网络异常，请稍后重试！' }
}
const supervision: Omit<Expected, 'path'> = {
  ...media, headers: login,
  expired: { caller: 'refusal', asks: true }
}

const expected: Record<string, Expected> = {
  'depot-tasks': { ...depot, ...quiet, path: '/quorlet-server/getInfo?appPath=quorlet-server' },
  'depot-stats': { ...depot, ...quiet, path: '/quorlet-server/getInfo?appPath=quorlet-server' },
  'depot-feedback': { ...depot, ...quiet, path: '/getInfo', product: `${MAIN}/quorlet-server`, test: '/test/quorlet-server' },
  'rider-dispatch': { ...depot, ...centre, path: '/usercenter/kelpie/getInfoByJson' },
  'meal-collection': { ...depot, ...centre },
  'headset-stock': { ...depot, ...centre, expired: { caller: 'refusal', asks: true }, error: { caller: 'refusal', says: SORRY }, broken: { caller: 'refusal', says: SORRY } },
  'dining-room-office': { ...depot, ...centre, expired: { caller: 'refusal', asks: true }, error: { caller: 'refusal', toast: SORRY } },

  'media-maintenance': { ...media, path: '/railway-media-inspect/getInfo' },
  'station-media-posting': { ...media, path: '/railway-media-inspect/getInfo' },
  'train-media-posting': { ...media, path: '/railway-media-inspect/getInfo' },
  'mall-write-off': { ...media, call: 'getTodoList', path: '/mall-portal/order/verify/list' },
  'media-library': { ...media, call: 'getStationList', path: '/railway-media-query/advertising-media/getStationList' },
  'construction-works': { ...media, path: '/railway-media-query/project/common/getUserInfo' },
  'staff-meal-booking': { ...media, path: user('staff-food') },
  'meal-box-weighing': { ...media, ...centre },

  'ordering-stats': {
    ...lounge, path: user('operation'), keeps: { ...kept, vipRoomId: 7 }, product: SECOND,
    error: { caller: 'reply', toast: '网络似乎开小差了呢,请稍后重试！' },
    broken: { caller: 'refusal', toast: '网络似乎开小差了呢,请稍后重试！' }
  },
  'lounge-orders': { ...lounge, path: user('viproom'), keeps: { ...kept, vipRoomId: 7 } },
  'lounge-orders-legacy': { ...lounge, path: '/ruoyi/kelpie/getInfo?token=login-1', keeps: { token: 'login-1', viproomId: 7 }, product: SECOND, test: SECOND },
  'museum-orders': { ...lounge, path: user('museum'), keeps: { ...kept, vipRoomId: 7 } },
  'train-service': { ...lounge, ...quiet, call: 'getInfo', path: user('profitIntegration') },

  'crew-attendance': { ...crew, call: 'crewTypePostNameQuery', path: '/hr-manager/staffSign/crewTypePostNameQuery' },
  'leave-overview': { ...crew, call: 'queryAttendanceData', path: '/hr-manager/wSAttendanceType/queryAttendanceData' },
  'pay-slips': { ...crew, ...quiet, path: user('hr-manager') },
  'train-qr-assistant': { ...crew, path: user('orderingfood') },

  'transport-supervision': {
    ...supervision, path: '/passenger-monitor/permission/getInfo', keeps: { ...kept, source: 'trainsupervision' }, headers: { ...json, Authorization: 'Bearer login-1' },
    broken: { caller: 'refusal', toast: '网络异常，请稍后再试！' }
  },
  'vector-control': { ...supervision, path: '/usercenter/kelpie/getInfoByJson', sends: signedIn('vectorPrevent') },

  'shop-epidemic-control': {
    keeps: { 'mall-token': 'login-1', environment: 'product', qrCode: 'Q%201' }, call: 'checkQrCode', path: '/misc-service/qrcodeInfo/checkQrCode/b', product: SECOND, test: '/test', unquotes: false,
    headers: { ...json, Authorization: 'Bearer login-1' },
    expired: { caller: 'refusal', says: '登录状态已失效,请重新登录!' }, error: { caller: 'refusal' }, broken: { caller: 'refusal' }
  },
  'device-warehouse': {
    keeps: { token: 'login-1', ENV: 'product' }, call: 'storageList', path: '/api/manage/storage/list', product: '/warehouse/product', test: '/warehouse/test', unquotes: false,
    headers: { ...login, Token: 'login-1' },
    expired: { caller: 'reply' }, error: { caller: 'reply' }, broken: { caller: 'refusal' }
  }
}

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

const stored = (name: string) => Object.fromEntries(
  Object.keys(localStorage)
    .filter(key => key.startsWith(`${name}/`))
    .map(key => {
      const text = localStorage.getItem(key)!
      return [key.slice(name.length + 1), key.endsWith('/ENV') ? text : JSON.parse(text)]
    })
)

const answering = (statusCode: number, data: unknown): HttpReply => ({ statusCode, data, header: {} })

/** Starts the mini-app afresh, as the staff app does. What it sends at launch gets no answer. */
async function start(name: string, text: string | undefined) {
  vi.resetModules()
  const send = vi.fn((_call: HttpCall): Promise<HttpReply> => new Promise(() => {}))
  window.host = { launchText: text, platform: 'ios', send }
  const module = await modules[`./${name}/app.ts`]!()
  const { launchMiniApp } = await import('@/frame/start')
  const { feedback } = await import('@/platform/feedback')
  launchMiniApp(module.default)
  await Promise.resolve()

  /** Sends the mini-app's call; `answer` is null for a broken connection. */
  async function call(answer: HttpReply | null) {
    send.mockClear()
    send.mockImplementation(async () => answer ?? Promise.reject({ errMsg: 'request:fail' }))
    const outcome = await module.$http[expected[name]!.call]!().then(reply => ({ reply }), failure => ({ failure }))
    return { outcome, sent: send.mock.lastCall![0] }
  }
  return { call, feedback, send, module }
}

// The first start compiles the program.
vi.setConfig({ testTimeout: 30_000 })

beforeEach(() => {
  localStorage.clear()
  vi.spyOn(console, 'log').mockImplementation(() => {})
  vi.spyOn(console, 'error').mockImplementation(() => {})
})

function expectedOf(name: string): Expected {
  if (!expected[name]) throw new Error(`\`expected\` has no line for ${name}`)
  return expected[name]
}

describe.each(catalogue.map(({ name }) => ({ name, ...expectedOf(name) })))('$name', mini => {
  it('keeps what the staff app hands over', async () => {
    await start(mini.name, launchText())
    expect(stored(mini.name)).toEqual(mini.keeps)
  })

  it('leaves what an earlier start has kept when the launch text cannot be read', async () => {
    await start(mini.name, launchText())
    const { feedback } = await start(mini.name, '{"token":"login-2","environment":')
    const { token: _, ...others } = mini.keeps
    expect(stored(mini.name)).toEqual(mini.name === 'lounge-orders-legacy' ? others : mini.keeps)
    expect(feedback.toast?.text).toBe(mini.name === 'transport-supervision' ? '系统错误，请重新登录' : undefined)
  })

  it.each([
    ['product', 'product'],
    ['test', 'test'],
    [undefined, 'product'],
    ['"test"', mini.unquotes ? 'test' : 'product']
  ] as const)('finds the back end of the environment %s', async (environment, base) => {
    const { call } = await start(mini.name, launchText({ environment }))
    const { sent } = await call(answering(200, {}))
    expect(sent.url).toBe(mini[base] + mini.path)
  })

  it('sends its headers and hands a success to the caller', async () => {
    const { call, feedback } = await start(mini.name, launchText())
    const body = { returnCode: '200', success: true, data: { user: {} } }
    const { outcome, sent } = await call(answering(200, body))
    expect(sent.header).toEqual(mini.headers)
    expect(sent.body).toBe(mini.sends)
    expect(outcome).toEqual({ reply: { statusCode: 200, data: body, header: {} } })
    expect([feedback.toast, feedback.dialogs.length]).toEqual([null, 0])
  })

  it.each([
    ['an expired login', answering(200, { returnCode: 401, code: 401 }), mini.expired],
    ['an error status', answering(500, 'Internal error'), mini.error],
    ['a broken connection', null, mini.broken]
  ])('settles a call that meets %s', async (_, answer, ending) => {
    const { call, feedback } = await start(mini.name, launchText())
    const { outcome } = await call(answer)
    expect(outcome).toMatchObject(ending.caller === 'reply' ? { reply: answer } : { failure: { message: ending.says ?? '', ...answer } })
    expect(feedback.toast?.text).toBe(ending.toast)
    expect(feedback.dialogs.map(({ content }) => content)).toEqual(ending.asks ? ['登录状态已失效,请重新登录!'] : [])
    expect('token' in stored(mini.name)).toBe('token' in mini.keeps && ending.login !== 'forgotten')
  })
})

describe('single launches', () => {
  const rights = { userInfo: '"{}"', permission: '"[]"' }
  const keepRights = () => Object.entries(rights).forEach(([key, text]) => localStorage.setItem(`headset-stock/${key}`, text))

  it('serve no other user with the rights of the one before', async () => {
    await start('headset-stock', launchText())
    keepRights()
    await start('headset-stock', launchText())
    expect(Object.keys(stored('headset-stock'))).toEqual(expect.arrayContaining(Object.keys(rights)))
    await start('headset-stock', launchText({ token: 'login-2' }))
    expect(stored('headset-stock')).toEqual({ token: 'login-2', environment: 'product' })

    // The second user's login has expired and was forgotten; then somebody comes who is not signed in.
    keepRights()
    localStorage.removeItem('headset-stock/token')
    await start('headset-stock', launchText({ token: undefined }))
    expect(stored('headset-stock')).toEqual({ environment: 'product' })
  })

  it('keep a payment that the service has not heard of when another login comes', async () => {
    await start('staff-meal-booking', launchText())
    const paidOrders = [{ orderId: 'YG1', paymentId: 'ZF1', report: 'payReturnForWx' }]
    localStorage.setItem('staff-meal-booking/paidOrders', JSON.stringify(paidOrders))
    localStorage.setItem('staff-meal-booking/userInfo', '{}')
    await start('staff-meal-booking', launchText({ token: 'login-2' }))
    expect(stored('staff-meal-booking')).toEqual({ token: 'login-2', environment: 'product', paidOrders })
  })

  it('let the shop registration start without a code', async () => {
    await start('shop-epidemic-control', undefined)
    expect(stored('shop-epidemic-control')).toEqual({ 'mall-token': '', environment: '' })
  })

  const person = { userId: 5, userName: '林安', postName: '领班', employeeId: 'E5', phonenumber: '13800000000' }
  it.each([
    ['records', person, ['a:b:c']],
    ['JSON texts', JSON.stringify(person), '["a:b:c"]']
  ])('give the crew its user and rights from %s', async (_, user, permissions) => {
    await start('crew-attendance', launchText({ user, permissions }))
    const { crew } = await import('@/apps/crew-attendance/app')
    expect(crew).toEqual({ user: { userId: 5, userName: '林安', userPost: '领班', employeeId: 'E5' }, permissions: ['a:b:c'] })
  })

  it('tell a crew member without a post', async () => {
    const { feedback } = await start('crew-attendance', launchText({ user: { userName: '林安' } }))
    expect(feedback.toast?.text).toBe('没有权限，请联系管理员')
  })

  it.each([
    ['the staff app\'s user', launchText({ environment: 'test' }), true, { id: 5, code: 'W01', name: '林安', token: 'login-1' }],
    ['an empty user', launchText({ environment: 'test', user: 'null' }), true, { id: 0, code: 0, name: 0, token: 'login-1' }],
    ['nobody when there is no user', launchText({ environment: 'test', user: undefined }), false, {}]
  ])('sign the warehouse in as %s', async (_, text, hasLogin, data) => {
    await start('device-warehouse', text)
    const { $store, client } = await import('@/apps/device-warehouse/app')
    expect($store).toMatchObject({ hasLogin, data, versionName: 'product' })
    expect(client.baseUrl()).toBe('/warehouse/test/')
  })

  it('report to supervision every minute, whatever was handed over', async () => {
    const tick = vi.spyOn(window, 'setInterval')
    const { send } = await start('transport-supervision', 'no launch text')
    expect(tick.mock.lastCall![1]).toBe(60_000)
    expect(send).not.toHaveBeenCalled()
    ;(tick.mock.lastCall![0] as () => void)()
    expect(send.mock.lastCall![0].url).toBe('/gateway/Norvelapp/passenger-monitor/problem/getDate')
  })
})
