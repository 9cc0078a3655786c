import { markRaw, reactive, type Component } from 'vue'
import { host } from './host'
import { log } from './log'
import { closeFeedback, closeTopDialog, dialog, toast } from './feedback'
import { stack, topPage } from './stack'

export { topPage }

/** An entry in a mini-app's page table. */
export interface PageSettings {
  /** With a leading "/", such as "/pages/home/index". */
  path: string
  /** One or more route names, if the mini-app opens its pages by name. */
  name?: string | string[]
  /** The text of the title bar. The page can change it. */
  title?: string
  /** False: there is no title bar, because the page draws its own. */
  bar?: boolean
  /** Pulling the page down runs its `onPullDown` hooks. "list": a short pull is enough, because a list loses no input. */
  pullDown?: boolean | 'list'
  /** False: a swipe from the edge doesn't go back. */
  swipeBack?: boolean
  /**
   * Whether the user may open the page, also by its address. Rejects if that can't be determined, and the page then offers
   * another try.
   */
  allowed?: (page: PageSettings) => boolean | Promise<boolean>
  load: () => Promise<{ default: Component }>
}

/** How the user went back: with the arrow in the title bar, or with the phone (back key, browser, edge swipe). */
export type BackSource = 'bar' | 'system'

export interface PageHooks {
  load: (parameters: never) => void
  show: () => void
  ready: () => void
  hide: () => void
  unload: () => void
  /** Returns false to stay on the page. */
  back: (source: BackSource) => boolean | void | Promise<boolean | void>
  pullDown: () => unknown
  renew: () => unknown
}

/** Input that the user would lose by leaving the page. */
export interface Draft {
  isChanged: () => boolean
  /** Replaces the usual question. Resolves with false to keep the input. */
  ask?: () => Promise<boolean>
}

/** A change from the moment it is sent until it has been answered. */
export interface SentChange {
  /** By `performance.now()`, which goes on steadily when somebody sets the phone's clock. */
  since: number
  /** Aborted with the answer. */
  answered: AbortController
}

export type Parameters = Record<string, unknown>

export interface LivePage {
  readonly id: number
  readonly settings: PageSettings
  readonly parameters: Parameters
  /** The ids among its parameters, as a text. Unlike the rest of a record, they stay the same when it changes its state. */
  readonly ids: string
  title: string
  /** Whether the title bar has an arrow, and whether a swipe from the edge goes back. */
  backArrow: boolean
  swipeBack: boolean
  /** Null until its code has loaded. */
  component: Component | null
  /** Why the page can't be shown: it didn't load ("code"), failed to render ("drawing"), or isn't allowed ("barred"). */
  failure: 'code' | 'drawing' | 'barred' | null
  /** Functions that close the open popups without any other effect. The last popup is on top. */
  popups: Set<() => void>
  /** The changes that are being sent. */
  sending: Set<SentChange>
  drafts: Set<Draft>
  hooks: { [Name in keyof PageHooks]: Set<PageHooks[Name]> }
  timers: Set<ReturnType<typeof setTimeout>>
  started: boolean
  shown: boolean
  /** When what it shows was last changed, by `performance.now()`: when the change was answered, or its answer given up. */
  changedAt: number
  /** It has to run its `renew` hooks. */
  outdated: boolean
}

export interface PageTable {
  pages: PageSettings[]
  /** Converts the parameters before a page receives them. */
  deliver?: (parameters: Parameters) => Parameters
  /** Runs each time a page comes to the front. */
  onShow?: () => void
}

let table: PageTable = { pages: [] }
let lastId = 0

export const livePages = stack as readonly LivePage[]

/** Opens the page that the address names after "#", otherwise the entry page. Resolves when its code has loaded or failed. */
export async function startPages(settings: PageTable, address = ''): Promise<void> {
  table = settings
  stack.splice(0).forEach(unload)
  const start = address && find(address) ? address : settings.pages[0]!.path
  const page = create(start)
  stack.push(page)
  await loadPage(page)
}

function find(target: string): PageSettings | undefined {
  const path = `/${target.split('?')[0]!.replace(/^\//, '')}`
  if (path === '/') return table.pages[0]
  return table.pages.find(page => page.path === path || [page.name].flat().includes(target.split('?')[0]!))
}

function create(target: string, parameters: Parameters = {}): LivePage {
  const settings = find(target)
  if (!settings) throw new Error(`No page ${target}`)
  const fromAddress = Object.fromEntries(new URLSearchParams(target.split('?').slice(1).join('?')))
  const passed = { ...fromAddress, ...deepCopy(parameters) }
  const deliver = table.deliver ?? (values => values)
  const ids = idsIn(passed)
  const received = deliver(passed)
  /** The host asks for a page without a way back. */
  const isRedirect = received.action === 'redirect'
  const page = reactive({
    id: ++lastId,
    settings: markRaw(settings),
    parameters: markRaw(received),
    ids,
    title: settings.title ?? '',
    backArrow: !isRedirect,
    swipeBack: settings.swipeBack !== false && !isRedirect,
    component: null,
    failure: null,
    popups: new Set(),
    sending: new Set(),
    drafts: markRaw(new Set()),
    hooks: markRaw({
      load: new Set(), show: new Set(), ready: new Set(), hide: new Set(), unload: new Set(),
      back: new Set(), pullDown: new Set(), renew: new Set()
    }),
    timers: markRaw(new Set()),
    started: false,
    shown: false,
    changedAt: -Infinity,
    outdated: false
  }) as unknown as LivePage
  return page
}

function open(target: string, parameters?: Parameters): LivePage {
  const page = create(target, parameters)
  void loadPage(page)
  return page
}

/** Loads the page's code and starts the page, also again after a failure. */
export async function loadPage(page: LivePage): Promise<void> {
  page.failure = null
  page.started = page.shown = false
  endTimers(page)
  try {
    const { settings } = page
    const [code, isAllowed] = await Promise.all([settings.load(), settings.allowed?.(settings) ?? true])
    if (isAllowed) page.component = markRaw(code.default)
    else page.failure = 'barred'
  } catch (error) {
    log.error('page code', page.settings.path, error)
    page.failure = 'code'
  }
}

/** Copies lists, plain records and dates at every depth, so that changes don't reach the original. Files and the like are shared. */
export function deepCopy<T>(value: T): T {
  if (Array.isArray(value)) return value.map(deepCopy) as T
  if (typeof value !== 'object' || value === null) return value
  if (value instanceof Date) return new Date(value) as T
  if (Object.getPrototypeOf(value) !== Object.prototype) return value
  return Object.fromEntries(Object.entries(value).map(([name, item]) => [name, deepCopy(item)])) as T
}

const idsIn = (parameters: Parameters): string => JSON.stringify(parameters, (name, value) =>
  typeof value === 'object' || /^\d+$|(id|no|num|number|code|date|type|station)$/i.test(name) ? value : undefined)

/* ---- lifecycle ---- */

const run = <Name extends keyof PageHooks>(page: LivePage, name: Name, ...values: unknown[]) => {
  for (const hook of [...page.hooks[name]]) {
    try {
      ;(hook as (...values: unknown[]) => void)(...values)
    } catch (error) {
      log.error(`${page.settings.path} ${name}`, error)
    }
  }
}

/** Runs the first hooks of a page that has just been rendered. */
export function startPage(page: LivePage): void {
  if (page.started || !stack.includes(page)) return
  page.started = true
  run(page, 'load', page.parameters)
  if (page === topPage.value) show(page)
  run(page, 'ready')
}

function show(page: LivePage | undefined): void {
  if (!page?.started || page.shown) return
  page.shown = true
  table.onShow?.()
  run(page, 'show')
  if (page.outdated) renew(page)
}

function renew(page: LivePage): void {
  page.outdated = false
  run(page, 'renew')
}

/** Reloads what the pages show, after a change: at once on the page in front, on the others when the user returns to them. */
export function renewPages(pages: readonly LivePage[] = stack): void {
  for (const page of pages) {
    page.changedAt = performance.now()
    page.outdated = true
    if (page.shown) renew(page)
  }
}

function hide(page: LivePage | undefined): void {
  if (!page?.shown) return
  page.shown = false
  run(page, 'hide')
}

function endTimers({ timers }: LivePage): void {
  timers.forEach(clearTimeout)
  timers.clear()
}

function unload(page: LivePage): void {
  page.shown = false
  endTimers(page)
  closeFeedback(page)
  if (page.started) run(page, 'unload')
}

/** Call it when the mini-app goes to the background, or when the scanner covers it. */
export const pause = () => hide(topPage.value)
/** Call it when the mini-app is in front again. */
export const resume = () => show(topPage.value)

/* ---- navigation ---- */

/** Opens a page on top of the current one. `target` is a route name or a path, which may have a query. */
export function push(target: string, parameters?: Parameters): void {
  const page = open(target, parameters)
  hide(topPage.value)
  stack.push(page)
}

/** Opens a page in place of the current one. */
export function replace(target: string, parameters?: Parameters): void {
  const page = open(target, parameters)
  const old = topPage.value
  stack.splice(stack.length - 1, 1, page)
  if (old) unload(old)
}

/** Closes all pages and opens a new one. The program keeps running. */
export function relaunch(target: string, parameters?: Parameters): void {
  const page = open(target, parameters)
  const old = stack.splice(0, stack.length, page)
  old.reverse().forEach(unload)
}

/** Closes the top pages without showing those in between. The lowest page always stays. */
export function back(count = 1): void {
  const closed = stack.splice(Math.max(1, stack.length - count))
  if (!closed.length) return
  closed.reverse().forEach(unload)
  show(topPage.value)
}

/** Goes back to the nearest page with this path or name. Returns false if there is none. */
export function backTo(target: string): boolean {
  const settings = find(target)
  const place = stack.slice(0, -1).map(page => page.settings).lastIndexOf(settings!)
  if (place < 0) return false
  back(stack.length - 1 - place)
  return true
}

/** Closes the mini-app. Rejects if the host can't. */
export async function quit(): Promise<void> {
  const phone = host()
  if (phone.quit) await phone.quit()
  else window.close()
}

/** Closes the mini-app, or tells the user that the host can't. Returns whether it has closed. */
export async function exit(): Promise<boolean> {
  try {
    await quit()
    return true
  } catch (error) {
    log.error('quit', error)
    toast('退出应用失败 请双击系统返回键退出', { duration: 3400 })
    return false
  }
}

/**
 * Keeps the user on the page for the first ten seconds of a change, and says so: on the page before they would see the old
 * state, and might submit again.
 */
function holds({ sending }: LivePage): boolean {
  const isHeld = [...sending].some(({ since }) => performance.now() - since < 10_000)
  if (isHeld) toast('正在提交中，请稍后')
  return isHeld
}

/**
 * Closes the dialog or popup in front without any other effect. Returns false if there is none, so the user may go back.
 * While a change holds the page, only a dialog closes.
 */
export function closeTopOverlay(): boolean {
  if (closeTopDialog()) return true
  if (topPage.value && holds(topPage.value)) return true
  const popup = [...(topPage.value?.popups ?? [])].pop()
  popup?.()
  return Boolean(popup)
}

const leaveGuards = new Set<(source: BackSource) => boolean | Promise<boolean>>()
/** Runs before the user leaves the mini-app, for work that continues after its page has closed. Return false to stay. */
export const onLeave = (guard: (source: BackSource) => boolean | Promise<boolean>): void => void leaveGuards.add(guard)

const askToDrop = async (): Promise<boolean> =>
  await dialog({ content: '确定放弃填写的内容吗？', cancelText: '继续填写', confirmText: '放弃' }) === 'confirm'

/** Asks the user whether to discard unsent input. Returns true without asking if there is none. */
export async function confirmDiscard(drafts: Iterable<Draft>): Promise<boolean> {
  const draft = [...drafts].find(({ isChanged }) => isChanged())
  return !draft || (draft.ask ?? askToDrop)()
}

/** Asks whether to leave a page whose change has no answer yet. The question closes when the answer comes. */
async function confirmLeaving({ sending }: LivePage): Promise<boolean> {
  const [change] = sending
  return !change || await dialog({ content: '提交还没有收到答复，确定离开吗？', confirmText: '离开', signal: change.answered.signal }) === 'confirm'
}

/** The pages whose user is just being asked whether to leave. */
const deciding = new WeakSet<LivePage>()

/**
 * Handles every way in which the user can go back:
 * 1. An open dialog or popup closes, and nothing else happens. Nothing happens during a submit either, for ten seconds at most.
 * 2. The `onBack` hooks of the top page can refuse.
 * 3. The user is asked about unsent input, or about a change without an answer.
 * 4. The top page closes, or the whole mini-app if it is the entry page.
 */
export async function userBack(source: BackSource): Promise<void> {
  if (closeTopOverlay()) return
  const page = topPage.value
  if (!page || deciding.has(page)) return
  deciding.add(page)
  try {
    for (const guard of [...page.hooks.back]) if ((await guard(source)) === false) return
    if (!page.sending.size && !(await confirmDiscard(page.drafts))) return
    // Behind that question, the form may have been sent.
    if (holds(page) || !(await confirmLeaving(page))) return
  } finally {
    deciding.delete(page)
  }
  if (page !== topPage.value) return
  if (page.settings !== table.pages[0] && stack.length > 1) return back()
  for (const guard of leaveGuards) if (!(await guard(source))) return
  await exit()
}
