import { markRaw, reactive, type Component } from 'vue'
import { host } from './host'
import { log } from './log'
import { closeTopDialog, dialog, dropFeedback, toast } from './feedback'
import { stack, topPage } from './stack'

export { topPage }

/** One line of a mini-app's page table. */
export interface PageSettings {
  /** With a leading "/", such as "/pages/home/index". */
  path: string
  /** The route name, where the mini-app opens its pages by name; several names may open one page. */
  name?: string | string[]
  /** The bar's text; a page may change it. */
  title?: string
  /** False: no bar, the page draws its own head. */
  bar?: boolean
  /** False: the bar has no back arrow. */
  backArrow?: boolean
  /** Pulling the page down runs its refresh handler. "list": after a short pull, since a list loses nothing by it. */
  pullDown?: boolean | 'list'
  /** False: the edge swipe does nothing here. */
  swipeBack?: boolean
  /**
   * Whether the user may open it; the page stays closed otherwise, also to who comes by its address. Rejects where that
   * can't be told.
   */
  allowed?: (page: PageSettings) => boolean | Promise<boolean>
  load: () => Promise<{ default: Component }>
}

/** Where a back came from: the bar's arrow, or the phone (back key, browser, edge swipe). */
export type BackSource = 'bar' | 'system'

export interface PageHooks {
  load: (parameters: never) => void
  show: () => void
  ready: () => void
  hide: () => void
  unload: () => void
  /** False refuses. */
  back: (source: BackSource) => boolean | void | Promise<boolean | void>
  pullDown: () => unknown
}

/** What the user has entered on a page, and would lose with it. */
export interface Draft {
  isChanged: () => boolean
  /** It may have been sent all the same. */
  isInDoubt?: () => boolean
  /** In place of the usual question; false keeps it. */
  ask?: () => Promise<boolean>
}

export type Parameters = Record<string, unknown>

export interface LivePage {
  readonly id: number
  readonly settings: PageSettings
  readonly parameters: Parameters
  title: string
  /** Null until its code has arrived. */
  component: Component | null
  /** Why nothing of it can be seen: its code did not arrive, or could not draw it, or the user has no right to it. */
  failure: 'code' | 'drawing' | 'barred' | null
  /** Open popups, the last on top; closing one must not act. */
  popups: Set<() => void>
  /** What is being sent from here; each settles by its time-out. */
  sending: Set<object>
  drafts: Set<Draft>
  hooks: { [Name in keyof PageHooks]: Set<PageHooks[Name]> }
  timers: Set<ReturnType<typeof setTimeout>>
  started: boolean
  shown: boolean
}

export interface PageTable {
  pages: PageSettings[]
  /** How parameter values reach a page of this mini-app. */
  deliver?: (parameters: Parameters) => Parameters
  /** Runs each time a page comes to the front. */
  onShow?: () => void
}

let table: PageTable = { pages: [] }
let lastId = 0

export const livePages = stack as readonly LivePage[]

/** Opens the entry page, or the page that the address names behind "#", and tells when its code is there. */
export async function startPages(settings: PageTable, address = ''): Promise<void> {
  table = settings
  stack.splice(0).forEach(unload)
  const start = address && find(address) ? address : settings.pages[0]!.path
  const page = create(start)
  stack.push(page)
  await fetchCode(page)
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
  const deliver = table.deliver ?? (values => values)
  const page = reactive({
    id: ++lastId,
    settings: markRaw(settings),
    parameters: markRaw(deliver({ ...fromAddress, ...deepCopy(parameters) })),
    title: settings.title ?? '',
    component: null,
    failure: null,
    popups: new Set(),
    sending: new Set(),
    drafts: markRaw(new Set()),
    hooks: markRaw({
      load: new Set(), show: new Set(), ready: new Set(), hide: new Set(), unload: new Set(),
      back: new Set(), pullDown: new Set()
    }),
    timers: markRaw(new Set()),
    started: false,
    shown: false
  }) as unknown as LivePage
  return page
}

function open(target: string, parameters?: Parameters): LivePage {
  const page = create(target, parameters)
  void fetchCode(page)
  return page
}

/** Loads the page's code and begins its life; a page that failed says so, and begins again when the user asks for it. */
export async function fetchCode(page: LivePage): Promise<void> {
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

/** A structured copy that the sender can no longer reach; files and other platform objects go along as they are. */
export function deepCopy<T>(value: T): T {
  if (Array.isArray(value)) return value.map(deepCopy) as T
  if (typeof value !== 'object' || value === null) return value
  if (value instanceof Date) return new Date(value) as T
  if (Object.getPrototypeOf(value) !== Object.prototype) return value
  return Object.fromEntries(Object.entries(value).map(([name, item]) => [name, deepCopy(item)])) as T
}

/* ---- life ---- */

const run = <Name extends keyof PageHooks>(page: LivePage, name: Name, ...values: unknown[]) => {
  for (const hook of [...page.hooks[name]]) {
    try {
      ;(hook as (...values: unknown[]) => void)(...values)
    } catch (error) {
      log.error(`${page.settings.path} ${name}`, error)
    }
  }
}

/** The page stands on the screen for the first time. */
export function begin(page: LivePage): void {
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
  dropFeedback(page)
  if (page.started) run(page, 'unload')
}

/** The mini-app went to the background, or the phone's scanner covers it. */
export const pause = () => hide(topPage.value)
/** It is back in front. */
export const resume = () => show(topPage.value)

/* ---- moves ---- */

/** Opens a page by path (which may carry a text query) or by route name, on top of the current one. */
export function push(target: string, parameters?: Parameters): void {
  const page = open(target, parameters)
  hide(topPage.value)
  stack.push(page)
}

/** Opens a page in the place of the current one. */
export function replace(target: string, parameters?: Parameters): void {
  const page = open(target, parameters)
  const old = topPage.value
  stack.splice(stack.length - 1, 1, page)
  if (old) unload(old)
}

/** Empties the stack and starts again from a page; the program goes on. */
export function relaunch(target: string, parameters?: Parameters): void {
  const page = open(target, parameters)
  const old = stack.splice(0, stack.length, page)
  old.reverse().forEach(unload)
}

/** Closes the top pages, without showing those between; the lowest page stays. */
export function back(count = 1): void {
  const closed = stack.splice(Math.max(1, stack.length - count))
  if (!closed.length) return
  closed.reverse().forEach(unload)
  show(topPage.value)
}

/** Goes back to the nearest page of that path or name below; false when there is none. */
export function backTo(target: string): boolean {
  const settings = find(target)
  const place = stack.slice(0, -1).map(page => page.settings).lastIndexOf(settings!)
  if (place < 0) return false
  back(stack.length - 1 - place)
  return true
}

/** Ends the mini-app. Rejects when the host cannot end it. */
export async function leave(): Promise<void> {
  const phone = host()
  if (phone.quit) await phone.quit()
  else window.close()
}

/** The same for the user, who reads it when the host cannot. Tells whether it has ended. */
export async function exit(): Promise<boolean> {
  try {
    await leave()
    return true
  } catch (error) {
    log.error('quit', error)
    toast('退出应用失败 请双击系统返回键退出', { duration: 3400 })
    return false
  }
}

/**
 * Closes the open dialog or popup in front, without acting; false when there is none. While something is being sent, all
 * else stays as it is: whoever left now would find the old state, and send it again.
 */
export function closeFront(): boolean {
  if (closeTopDialog()) return true
  if (topPage.value?.sending.size) {
    toast('正在提交中，请稍后', { isHint: true })
    return true
  }
  const popup = [...(topPage.value?.popups ?? [])].pop()
  popup?.()
  return Boolean(popup)
}

const leaveGuards = new Set<() => boolean | Promise<boolean>>()
/** What goes on behind all pages would end with the mini-app: it may ask before the user leaves. Answering false refuses. */
export const onLeave = (guard: () => boolean | Promise<boolean>): void => void leaveGuards.add(guard)

async function askToDrop({ isInDoubt }: Draft): Promise<boolean> {
  const [content, confirmText] = isInDoubt?.() ? ['上次提交没有收到结果，确定离开吗？', '离开'] : ['内容尚未提交，确定放弃吗？', '放弃']
  return await dialog({ content, cancelText: '继续填写', confirmText }) === 'confirm'
}

/** What the user has entered and not sent goes only if he says so. */
export async function mayDrop(drafts: Iterable<Draft>): Promise<boolean> {
  const draft = [...drafts].find(({ isChanged }) => isChanged())
  return !draft || (draft.ask ?? askToDrop)(draft)
}

let deciding = false

/**
 * The user goes back, by whatever means. An open dialog or popup takes it first and closes without acting, and what is
 * being sent holds it. Then the top page's guard may refuse, and the user is asked about what he has not sent. Then one
 * page closes; on the entry page it leaves the mini-app.
 */
export async function userBack(source: BackSource): Promise<void> {
  if (closeFront()) return
  const page = topPage.value
  if (!page || deciding) return
  deciding = true
  try {
    for (const guard of [...page.hooks.back]) if ((await guard(source)) === false) return
    if (!(await mayDrop(page.drafts))) return
  } finally {
    deciding = false
  }
  if (page !== topPage.value) return
  if (page.settings !== table.pages[0] && stack.length > 1) return back()
  for (const guard of leaveGuards) if (!(await guard())) return
  await exit()
}
