import { computed, reactive, shallowReactive } from 'vue'
import { host } from './host'
import type { LivePage } from './pages'
import { topPage } from './stack'

/**
 * What is shown above the pages: one toast, a queue of dialogs, one loading indicator. A toast stays when the page changes.
 * Dialogs and the indicator belong to the page that opened them: they are hidden and closed together with it.
 */

export interface ToastOptions {
  /** In milliseconds. Default: 2000. */
  duration?: number
  icon?: 'none' | 'success' | 'fail'
  /** Tells the result of the user's action, so toasts with `yields` don't replace it. Default: true with an icon. */
  outcome?: boolean
  /** Waits until an `outcome` has been read. For failures of a service. */
  yields?: boolean
}

export interface DialogOptions {
  title?: string
  content?: string
  /** The part of the content to emphasise, such as the name of the record to delete. */
  strong?: string
  confirmText?: string
  cancelText?: string
  /** False: only the confirming button is shown. */
  showCancel?: boolean
  /** Shows at a glance whether an action has succeeded. */
  icon?: 'success' | 'fail'
  /** Only its buttons close it, not the back key. For actions that must not be repeated from the page behind it. */
  firm?: boolean
  /** Puts the confirming button on the left. */
  confirmFirst?: boolean
  /** Belongs to the whole mini-app: it is shown on any page, and stays when the page closes. */
  general?: boolean
  /** Closes the dialog without an answer when aborted. */
  signal?: AbortSignal
}

/** "dismiss": closed without an answer, for example by the back key. */
export type DialogAnswer = 'confirm' | 'cancel' | 'dismiss'

export interface OpenDialog extends DialogOptions {
  id: number
  /** Absent for a general dialog. */
  page?: LivePage
  answer: (answer: DialogAnswer) => void
}

/** The text of the loading indicator, by page. One shown before the first page opened covers every page. */
const loadingTexts = shallowReactive(new Map<LivePage | undefined, string>())

export const feedback = reactive({
  toast: null as null | { id: number; text: string; icon: NonNullable<ToastOptions['icon']>; outcome?: boolean; yields?: boolean },
  dialogs: [] as OpenDialog[],
  loading: computed(() => loadingTexts.get(topPage.value) ?? loadingTexts.get(undefined) ?? null)
})

/** The dialog in front. */
export const topDialog = computed(() => feedback.dialogs.find(({ page }) => !page || page === topPage.value))

/** Whether a dialog or a popup is open in front of the page. */
export const isPageCovered = computed(() => Boolean(topDialog.value || topPage.value?.popups.size))

/** The ids of the pages with a scanner at the top. Toasts appear below it, because the host's picture would cover them. */
export const scannerPages = shallowReactive(new Set<number>())

let lastId = 0
let toastTimer: ReturnType<typeof setTimeout> | undefined
let toastDuration = 0
let showWaitingToast: (() => void) | undefined
/** Gives the toast its whole time, which only runs while the mini-app is visible. */
export function startToastTimer(): void {
  clearTimeout(toastTimer)
  if (document.visibilityState === 'hidden') return
  toastTimer = setTimeout(() => {
    feedback.toast = null
    showWaitingToast?.()
  }, toastDuration)
}

/** Shows a text for a moment. A new toast replaces the current one. */
export function toast(text: string, options: ToastOptions = {}): void {
  const { duration = 2000, icon = 'none', outcome = icon !== 'none', yields } = options
  if (yields && feedback.toast?.outcome) return void (showWaitingToast = () => toast(text, options))
  showWaitingToast = undefined
  feedback.toast = { id: ++lastId, text, icon, outcome, yields }
  host().onMessage?.({ kind: 'toast', title: '', text })
  toastDuration = duration
  startToastTimer()
}

/** Whether a dialog is open, or the current toast tells the result of an action. */
export const isOutcomeShown = (): boolean => Boolean(topDialog.value || feedback.toast?.outcome)

/** Drops the toast that waits until an outcome has been read. For a failure that the page itself shows. */
export function dropWaitingToast(): void {
  showWaitingToast = undefined
}

/** Removes the toasts about earlier actions when the user starts a new one. */
export function clearToast(): void {
  feedback.toast = null
  showWaitingToast = undefined
}

/** Adds a line to the message that has just been shown, which is a dialog or a toast. */
export function addToMessage(line: string): void {
  const open = feedback.dialogs.find(({ id }) => id === lastId)
  const text = (open?.content ?? (feedback.toast?.id === lastId && feedback.toast.text)) || ''
  const longer = text.includes(line) ? text : [text, line].filter(Boolean).join('\n')
  if (open) open.content = longer
  else toast(longer, { duration: 5000, outcome: true })
}

/** Opens a dialog, or adds it to the queue if one is open. Only a tap on the confirming button gives "confirm". */
export function dialog(options: DialogOptions): Promise<DialogAnswer> {
  // The error of an earlier try must not stay visible next to a success.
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

/** Closes the dialog in front without an answer, unless it is `firm`. Returns false if none is open. */
export function closeTopDialog(): boolean {
  const open = topDialog.value
  if (!open?.firm) open?.answer('dismiss')
  return Boolean(open)
}

/**
 * Covers the page and blocks all taps. However often it was called, one `hideLoading` removes the indicator.
 * Returns a function that hides it on this page only.
 */
export function showLoading(text = '加载中'): () => void {
  const page = topPage.value
  loadingTexts.set(page, text)
  return () => void loadingTexts.delete(page)
}
/** Hides the loading indicator on every page. */
export const hideLoading = (): void => loadingTexts.clear()

/** Closes the dialogs and the loading indicator of a page that has closed. */
export function closeFeedback(closed: LivePage): void {
  loadingTexts.delete(closed)
  feedback.dialogs.filter(({ page }) => page === closed).forEach(({ answer }) => answer('dismiss'))
}
