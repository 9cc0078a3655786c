import { hasInjectionContext, inject, markRaw, onScopeDispose, watch, type InjectionKey, type Ref } from 'vue'
import { back, backTo, confirmDiscard, livePages, push, relaunch, renewPages, replace, topPage, userBack, type Draft, type LivePage, type PageHooks, type Parameters } from './pages'

/** Provides the page to the components on it. */
export const pageKey: InjectionKey<LivePage> = Symbol('page')

const livePage = (): LivePage => {
  const page = inject(pageKey, null)
  if (!page) throw new Error('Not on a page')
  return page
}

function hook<Name extends keyof PageHooks>(name: Name) {
  return (action: PageHooks[Name]): void => {
    const hooks = livePage().hooks[name]
    hooks.add(action)
    // `onUnload` also runs for a component that was removed before the page closes.
    onScopeDispose(() => name !== 'unload' && hooks.delete(action))
  }
}

/** Runs once when the page has been created, with its parameters. */
export const onLoad = hook('load') as <P = Parameters>(action: (parameters: P) => void) => void
/** Runs each time the page comes to the front. */
export const onShow = hook('show')
/** Runs once when the page is on the screen. */
export const onReady = hook('ready')
/** Runs each time the page is covered or the mini-app goes to the background. */
export const onHide = hook('hide')
/** Runs once when the page is closed or replaced. */
export const onUnload = hook('unload')
/** Runs when the user goes back, not when the page itself calls `back`. Return false to stay on the page. */
export const onBack = hook('back')
/** Runs when the user pulls the page down. The loading sign stays until the returned promise settles. */
export const onPullDown = hook('pullDown')
/** Runs when what the page shows has to be loaded again: after a change on another page, or one that got no answer. */
export const onRenew = hook('renew')

export interface Page<P> {
  /** Differs for each opened page. */
  id: number
  /** Passed by the page that opened this one, or by its address. */
  parameters: P
  /** Its path in the page table. */
  path: string
  /** Tells for which record it was opened: the ids among its parameters, as a text. The same when it is opened again. */
  ids: string
  setTitle(text: string): void
  /** Runs the action once, unless the page has closed by then. Returns a function that cancels it. */
  later(milliseconds: number, action: () => void): () => void
  /**
   * Repeats the action until the page closes, even while it is covered. If the phone has slept for longer than the
   * interval, the action runs as soon as the page shows again. Returns a function that stops it.
   */
  every(milliseconds: number, action: () => void): () => void
  /** Closes this page and the `count - 1` pages below it. Does nothing if another page is on top. */
  back(count?: number): void
  /** For 取消 buttons: closes this page as the back arrow does, which asks first if there is unsent input. */
  cancel(): void
  /** Opens a page on top. Does nothing if there already is one, so that two taps don't open two pages. */
  push(target: string, parameters?: Parameters): void
  /** Opens a page in place of this one. Does nothing if another page is on top. */
  replace(target: string, parameters?: Parameters): void
  /**
   * Goes back to the nearest page with this path or name. If there is none, closes all pages and opens it.
   * Does nothing if another page is on top.
   */
  backTo(target: string): void
  inFront(): boolean
  isClosed(): boolean
  /** Reloads what the other pages show when the user returns to them, because this page has changed something. */
  renewOthers(): void
  /** What this page shows is old until it has been requested again, because this page has changed it. */
  markOld(): void
  /** The changes that are being sent. For the first ten seconds, the user can't go back. */
  sending: ReadonlySet<object>
  /** Adds a change to `sending`. Returns a function that removes it, to be called with the answer. */
  hold(): () => void
  /** Asks whether to discard unsent input, if there is any. Call it before replacing a form with something else. */
  confirmDiscard(): Promise<boolean>
  /** Scrolls the content to the top. */
  toTop(): void
  /* Targets for `<Teleport>`. */

  /** The right end of the title bar. Use `BarButton` for buttons. */
  bar: string
  /** For popups and overlays: above this page's content, and hidden together with it. */
  layer: string
  /** Above the scrolling content, for a page that draws its own title bar. */
  head: string
  /** Below the scrolling content, for fixed buttons. */
  foot: string
}

export function usePage<P = Parameters>(): Page<P> {
  const page = livePage()
  const inFront = () => topPage.value?.id === page.id
  /** Answers can arrive after the page has closed, and must not start timers then. */
  const isClosed = () => !livePages.includes(page)
  return {
    id: page.id,
    parameters: page.parameters as P,
    path: page.settings.path,
    ids: page.ids,
    setTitle: text => void (page.title = text),
    later(milliseconds, action) {
      if (isClosed()) return () => {}
      const timer = setTimeout(() => {
        page.timers.delete(timer)
        action()
      }, milliseconds)
      page.timers.add(timer)
      return () => {
        clearTimeout(timer)
        page.timers.delete(timer)
      }
    },
    every(milliseconds, action) {
      if (isClosed()) return () => {}
      let last = Date.now()
      const run = () => {
        last = Date.now()
        action()
      }
      // Timers don't run while the phone sleeps.
      const catchUp = () => void (Date.now() - last > milliseconds && run())
      const timer = setInterval(run, milliseconds)
      page.timers.add(timer)
      page.hooks.show.add(catchUp)
      return () => {
        clearInterval(timer)
        page.timers.delete(timer)
        page.hooks.show.delete(catchUp)
      }
    },
    back: count => void (inFront() && back(count)),
    cancel: () => void (inFront() && userBack('bar')),
    push: (target, parameters) => void (inFront() && push(target, parameters)),
    replace: (target, parameters) => void (inFront() && replace(target, parameters)),
    backTo: target => void (inFront() && (backTo(target) || relaunch(target))),
    inFront,
    isClosed,
    renewOthers: () => renewPages(livePages.filter(other => other !== page)),
    markOld: () => void (page.changedAt = performance.now()),
    sending: page.sending,
    hold() {
      const change = markRaw({ since: performance.now(), answered: new AbortController() })
      page.sending.add(change)
      return () => {
        page.sending.delete(change)
        change.answered.abort()
      }
    },
    confirmDiscard: () => confirmDiscard(page.drafts),
    toTop: () => document.getElementById(`body-${page.id}`)?.scrollTo(0, 0),
    bar: `#bar-${page.id}`,
    layer: `#layer-${page.id}`,
    head: `#head-${page.id}`,
    foot: `#foot-${page.id}`
  }
}

/** Returns a function that tells whether what was requested at a time, by `performance.now()`, is older than the latest change of the page. */
export function useAge(): (requestedAt: number) => boolean {
  const page = hasInjectionContext() ? inject(pageKey, null) : null
  return requestedAt => page !== null && requestedAt < page.changedAt
}

/**
 * Runs when the page has to load what it shows: each time it comes to the front, and when a change is answered or given up
 * after the user has already returned. For what neither `useLoaded` nor `PagedList` reloads by itself.
 */
export function onReload(load: () => unknown): void {
  const isOld = useAge()
  let startedAt = -Infinity
  function start(): void {
    startedAt = performance.now()
    void load()
  }
  onShow(start)
  // Coming to the front has just started it.
  onRenew(() => void (isOld(startedAt) && start()))
}

/** Registers unsent input. While it is changed, the user is asked before they leave the page. */
export function useDraft(draft: Draft): void {
  const { drafts } = livePage()
  drafts.add(draft)
  onScopeDispose(() => drafts.delete(draft))
}

/** While `open` is true, going back calls `close` instead of leaving the page. */
export function usePopup(open: Ref<boolean> | (() => boolean), close: () => void): void {
  const { popups } = livePage()
  const entry = () => close()
  watch(open, isOpen => (isOpen ? popups.add(entry) : popups.delete(entry)), { immediate: true, flush: 'sync' })
  onScopeDispose(() => popups.delete(entry))
}
