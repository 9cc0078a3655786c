import { getCurrentInstance, inject, onMounted, provide, ref, shallowRef, watch, type InjectionKey, type Ref } from 'vue'
import { UserError } from '@/common/utils/messages'
import { feedback, toast } from '@/platform/feedback'
import { moveFocus } from '@/platform/moveFocus'
import { pageKey } from '@/platform/page'
import { topPage } from '@/platform/pages'

/**
 * The checks of a form, in the order in which they are made. Each has a condition, the text for the user if it is falsy, and
 * the label of the form row, or the title of the card, to mark. The first marked one is scrolled into view and focused.
 * A text such as "请选择【巡检车站】！" already contains the label.
 */
export type Checks = readonly (readonly [isValid: unknown, failure: string, heading?: string])[]

/** Returns the text of the first check that fails. */
export const firstFailure = (checks: Checks): string | undefined => checks.find(([isValid]) => !isValid)?.[1]

/** Returns whether all checks succeed, and shows the first failure in a toast. */
export function passes(checks: Checks): boolean {
  const failure = markFailures(checks)
  if (failure) toast(failure)
  return !failure
}

/** Throws a `UserError` with the text of the first check that fails. */
export function insist(checks: Checks): void {
  const failure = markFailures(checks)
  if (failure) throw new UserError(failure)
}

/* ---- marking the form ---- */

/** The failures of the last form that was checked: by heading, in the order of its checks. */
const failures = shallowRef<{ page?: number; texts: Map<string, string> }>({ texts: new Map() })

/** Marks the rows and cards of the current page whose checks fail, and unmarks all others. Returns the text of the first. */
export function markFailures(checks: Checks): string | undefined {
  const texts = new Map<string, string>()
  for (const [isValid, failure, heading = /【(.+?)】/.exec(failure)?.[1]] of checks) {
    if (!isValid && heading && !texts.has(heading)) texts.set(heading, failure)
  }
  failures.value = { page: topPage.value?.id, texts }
  return firstFailure(checks)
}

const checksKey: InjectionKey<() => Checks> = Symbol('checks')
/** Also checks each text field of the form when the user leaves it, not only when the form is sent. */
export const provideChecks = (checks: () => Checks): void => provide(checksKey, checks)

/** For a form row or a card: the text of its failed check, until the user taps it or types into it. */
export function useFailure(element: Ref<HTMLElement | undefined>, heading: () => string | undefined): Ref<string | undefined> {
  const page = inject(pageKey, undefined)
  const failure = ref<string>()
  function forget() {
    failure.value = undefined
    // The toast would cover what the tap opens, such as a search field.
    if ([...failures.value.texts.values()].includes(feedback.toast?.text ?? '')) feedback.toast = null
  }
  function show(text: string | undefined) {
    failure.value = text
    if (text) for (const event of ['click', 'input']) element.value?.addEventListener(event, forget, { capture: true, once: true })
  }

  const checks = inject(checksKey, undefined)
  onMounted(() => checks && element.value?.addEventListener('focusout', ({ target }) => {
    const own = heading()
    if (own && (target as Element).matches('input, textarea')) show(checks().find(([isValid, , row]) => !isValid && row === own)?.[1])
  }))

  watch(failures, ({ page: checked, texts }) => {
    const own = heading()
    show(own && page?.id === checked ? texts.get(own) : undefined)
    if (!failure.value || !element.value) return
    if (own !== texts.keys().next().value) return
    // A tall card shows the text at its top.
    const isTall = element.value.clientHeight > window.innerHeight / 2
    element.value.scrollIntoView({ behavior: 'smooth', block: isTall ? 'start' : 'center' })
    moveFocus(element.value.querySelector('h2') ?? element.value)
  })
  return failure
}

/** For a control with uploads: once none is unfinished any more, the row and the card around it lose their marks. */
export function unmarkWhenFinished(uploads: { readonly unfinished: boolean }): void {
  const component = getCurrentInstance()!.proxy!
  watch(() => uploads.unfinished, isUnfinished => isUnfinished || (component.$el as Node).parentElement?.dispatchEvent(new Event('input', { bubbles: true })))
}
