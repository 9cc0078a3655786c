import { computed, reactive, shallowReactive } from 'vue'
import { host } from './host'
import type { LivePage } from './pages'
import { topPage } from './stack'

/**
 * Three layers above all pages: one toast, a queue of dialogs, one loading indicator. A toast outlives a page change.
 * Dialogs and the indicator belong to the page on which they were raised: they are covered and closed together with it.
 */

export interface ToastOptions {
  /** Milliseconds. */
  duration?: number
  icon?: 'none' | 'success' | 'fail'
  /** It only tells why nothing happens yet: what comes of the work is still to be told. */
  isHint?: boolean
  /** It tells what came of an action, and no `yields` covers it. A success always does. */
  outcome?: boolean
  /** It tells what a service has failed to bring, and waits until the user has read an outcome. */
  yields?: boolean
}

export interface DialogOptions {
  title?: string
  content?: string
  /** The part of the content that stands out, such as the name of what is to go. */
  strong?: string
  confirmText?: string
  cancelText?: string
  /** False: only the confirming button. */
  showCancel?: boolean
  /** Tells at a glance what came of an action. */
  icon?: 'success' | 'fail'
  /** Only its buttons close it: behind it lies what must not be done a second time. */
  firm?: boolean
  /** The confirming button stands at the left. */
  confirmFirst?: boolean
  /** It is about the whole mini-app, whatever page is in front. */
  general?: boolean
  /** Takes the question back: it closes without an answer. */
  signal?: AbortSignal
}

/** "dismiss": closed by the back key, without an answer. */
export type DialogAnswer = 'confirm' | 'cancel' | 'dismiss'

export interface OpenDialog extends DialogOptions {
  id: number
  /** None: it is general. */
  page?: LivePage
  answer: (answer: DialogAnswer) => void
}

/** What the user waits for, by page; what was raised before there was one covers them all. */
const waits = shallowReactive(new Map<LivePage | undefined, string>())

export const feedback = reactive({
  toast: null as null | { id: number; text: string; icon: NonNullable<ToastOptions['icon']>; outcome?: boolean },
  dialogs: [] as OpenDialog[],
  loading: computed(() => waits.get(topPage.value) ?? waits.get(undefined) ?? null)
})

/** The dialog in front. */
export const question = computed(() => feedback.dialogs.find(({ page }) => !page || page === topPage.value))

let lastId = 0
/** How many toasts and questions there have been: by which a caller can tell whether the user has heard of something since. */
export const messageCount = (): number => lastId

let toastTimer: ReturnType<typeof setTimeout> | undefined
let waiting: (() => void) | undefined
function endToast(milliseconds: number): void {
  clearTimeout(toastTimer)
  toastTimer = setTimeout(() => {
    feedback.toast = null
    waiting?.()
  }, milliseconds)
}

/** Shows a text for a moment; a new one replaces it. */
export function toast(text: string, options: ToastOptions = {}): void {
  const { duration = 2000, icon = 'none', isHint, outcome = icon === 'success', yields } = options
  if (!isHint) lastId++
  if (yields && feedback.toast?.outcome) return void (waiting = () => toast(text, options))
  waiting = undefined
  feedback.toast = { id: lastId, text, icon, outcome }
  host().onMessage?.({ kind: 'toast', title: '', text })
  endToast(duration)
}

/**
 * The user is still reading what came of an action. What waits behind it is dropped: whoever asks tells it in its own place.
 */
export function readsOutcome(): boolean {
  waiting = undefined
  return Boolean(feedback.toast?.outcome)
}

/** The user does something new: what comes of that may cover what came of the last. */
export function endOutcome(): void {
  if (feedback.toast) feedback.toast.outcome = false
}

/** Adds a line to the toast in sight, an outcome, which then stays as long as the whole takes to read. */
export function addToToast(line: string): void {
  if (!feedback.toast) return
  feedback.toast.text += `\n${line}`
  feedback.toast.outcome = true
  endToast(feedback.toast.text.length * 200)
}

/** Asks the user. Dialogs wait in line, and only a tap on the confirming button gives "confirm". */
export function dialog(options: DialogOptions): Promise<DialogAnswer> {
  // Why the last try failed must not stand beside it.
  if (options.icon === 'success') feedback.toast = null
  host().onMessage?.({ kind: 'dialog', title: options.title ?? '', text: options.content ?? '' })
  return new Promise(resolve => {
    const id = ++lastId
    function answer(answer: DialogAnswer) {
      const place = feedback.dialogs.findIndex(open => open.id === id)
      if (place < 0) return
      feedback.dialogs.splice(place, 1)
      resolve(answer)
    }
    feedback.dialogs.push({ ...options, id, page: options.general ? undefined : topPage.value, answer })
    options.signal?.addEventListener('abort', () => answer('dismiss'), { once: true })
  })
}

/** Closes the dialog in front without an answer, unless it is firm; false when none is open. */
export function closeTopDialog(): boolean {
  const open = question.value
  if (!open?.firm) open?.answer('dismiss')
  return Boolean(open)
}

/** Covers the page and takes all taps. Not counted: one hide removes it, however often it was shown. Gives what hides this page's alone. */
export function showLoading(text = '加载中'): () => void {
  const page = topPage.value
  waits.set(page, text)
  return () => void waits.delete(page)
}
export const hideLoading = (): void => waits.clear()

/** A page has closed: nobody answers its questions any more. */
export function dropFeedback(closed: LivePage): void {
  waits.delete(closed)
  feedback.dialogs.filter(({ page }) => page === closed).forEach(({ answer }) => answer('dismiss'))
}
