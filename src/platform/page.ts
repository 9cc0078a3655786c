import { inject, onScopeDispose, watch, type InjectionKey, type Ref } from 'vue'
import { back, backTo, livePages, mayDrop, push, relaunch, replace, topPage, type Draft, type LivePage, type PageHooks, type Parameters } from './pages'

/** What a screen and the components in it know of the page they stand on. */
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
    // What a part of the page wants done at its end is done, also when that part has gone before.
    onScopeDispose(() => name !== 'unload' && hooks.delete(action))
  }
}

/** Once, after the page was created; with its parameters. */
export const onLoad = hook('load') as <P = Parameters>(action: (parameters: P) => void) => void
/** Each time the page comes to the front. */
export const onShow = hook('show')
/** Once, when the page stands on the screen. */
export const onReady = hook('ready')
/** Each time the page is covered or the mini-app goes to the background. */
export const onHide = hook('hide')
/** Once, when the page is closed or replaced. */
export const onUnload = hook('unload')
/** The user wants to go back; answering false refuses. The page's own `back` asks no guard. */
export const onBack = hook('back')
/** The page was pulled down; the sign stays until the returned promise has settled. */
export const onPullDown = hook('pullDown')

export interface Page<P> {
  /** What the opening page handed over. */
  parameters: P
  setTitle(text: string): void
  /** Runs the action once, unless the page has closed by then. */
  later(milliseconds: number, action: () => void): () => void
  /** Runs the action again and again until the page has closed, covered or not. A phone that has slept past its time runs it at once. */
  every(milliseconds: number, action: () => void): () => void
  /** Closes this page, and `count - 1` below it. Does nothing once another page lies on top. */
  back(count?: number): void
  /** Opens a page on top. Does nothing once there is one, so that two taps never open two. */
  push(target: string, parameters?: Parameters): void
  /** Opens a page in this one's place. Does nothing once another page lies on top. */
  replace(target: string, parameters?: Parameters): void
  /** Goes back to the nearest page of that path or name, or starts anew with one. Does nothing once another page lies on top. */
  backTo(target: string): void
  /** Whether this page is in front. */
  inFront(): boolean
  /** What is being sent from here. Until it has been taken out again, the user's back holds. */
  sending: Set<object>
  /** For what takes the place of a form: whether the user lets go of what he has entered there and not sent. */
  mayDrop(): Promise<boolean>
  /** Scrolls the content back to its start. */
  toTop(): void
  /** The right end of the bar, for a chooser; buttons have `BarButton`. */
  bar: string
  /** Where popups and overlays lie: above this page's content, and covered together with it. */
  layer: string
  /** Above the scrolling content, where a page without a bar draws its own head. */
  head: string
  /** The foot below the scrolling content, where fixed buttons stand. */
  foot: string
}

export function usePage<P = Parameters>(): Page<P> {
  const page = livePage()
  const inFront = () => topPage.value?.id === page.id
  /** Answers still come when their page has closed; what they begin would outlive it. */
  const isClosed = () => !livePages.includes(page)
  return {
    parameters: page.parameters as P,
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
      // Timers stand still while the phone sleeps.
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
    push: (target, parameters) => void (inFront() && push(target, parameters)),
    replace: (target, parameters) => void (inFront() && replace(target, parameters)),
    backTo: target => void (inFront() && (backTo(target) || relaunch(target))),
    inFront,
    sending: page.sending,
    mayDrop: () => mayDrop(page.drafts),
    toTop: () => document.getElementById(`body-${page.id}`)?.scrollTo(0, 0),
    bar: `#bar-${page.id}`,
    layer: `#layer-${page.id}`,
    head: `#head-${page.id}`,
    foot: `#foot-${page.id}`
  }
}

/** Whoever goes back is asked first, while there is something to lose. */
export function useDraft(draft: Draft): void {
  const { drafts } = livePage()
  drafts.add(draft)
  onScopeDispose(() => drafts.delete(draft))
}

/** While `open` is true, the user's back calls `close` instead of leaving the page. */
export function usePopup(open: Ref<boolean> | (() => boolean), close: () => void): void {
  const { popups } = livePage()
  const entry = () => close()
  watch(open, isOpen => (isOpen ? popups.add(entry) : popups.delete(entry)), { immediate: true, flush: 'sync' })
  onScopeDispose(() => popups.delete(entry))
}
