import { inject, onMounted, provide, ref, shallowRef, watch, type InjectionKey, type Ref } from 'vue'
import { UserError } from '@/common/utils/messages'
import { toast } from '@/platform/feedback'
import { standAt } from '@/platform/standAt'
import { pageKey } from '@/platform/page'
import { topPage } from '@/platform/pages'

/**
 * The conditions of a form in the order in which they are asked, each with the text of its failure, and with the
 * label of the row, or the title of the card, that is wrong: it is marked, and the first comes into view and has the focus.
 * A text such as "请选择【巡检车站】！" names it by itself.
 */
export type Checks = readonly (readonly [fine: unknown, failure: string, heading?: string])[]

/** The text of the first condition that does not hold. */
export const firstFailure = (checks: Checks): string | undefined => checks.find(([fine]) => !fine)?.[1]

/** Whether all hold; the first that does not is toasted. */
export function passes(checks: Checks): boolean {
  mark(checks)
  const failure = firstFailure(checks)
  if (failure) toast(failure)
  return !failure
}

/** Stops with the text of the first that does not hold. */
export function insist(checks: Checks): void {
  mark(checks)
  const failure = firstFailure(checks)
  if (failure) throw new UserError(failure)
}

/* ---- how the form shows it ---- */

/** The failures of the last form that was checked, by heading, in the order in which they were asked. */
const failures = shallowRef<{ page?: number; texts: Map<string, string> }>({ texts: new Map() })

/** Marks the rows and cards of the page in front whose checks do not hold, and no others. */
export function mark(checks: Checks): void {
  const texts = new Map<string, string>()
  for (const [fine, failure, heading = /【(.+?)】/.exec(failure)?.[1]] of checks) {
    if (!fine && heading && !texts.has(heading)) texts.set(heading, failure)
  }
  failures.value = { page: topPage.value?.id, texts }
}

const checksKey: InjectionKey<() => Checks> = Symbol('checks')
/** For a form that says what is wrong with a text as soon as the user leaves it, and not only when it is sent. */
export const provideChecks = (checks: () => Checks): void => provide(checksKey, checks)

/** For a row or a card: what is wrong with it, until the user turns to it. */
export function useFailure(element: Ref<HTMLElement | undefined>, heading: () => string | undefined): Ref<string | undefined> {
  const page = inject(pageKey, undefined)
  const failure = ref<string>()
  const forget = () => (failure.value = undefined)
  function show(text: string | undefined) {
    failure.value = text
    if (text) for (const turn of ['click', 'input']) element.value?.addEventListener(turn, forget, { capture: true, once: true })
  }

  const checks = inject(checksKey, undefined)
  onMounted(() => checks && element.value?.addEventListener('focusout', ({ target }) => {
    const own = heading()
    if (own && (target as Element).matches('input, textarea')) show(checks().find(([fine, , row]) => !fine && row === own)?.[1])
  }))

  watch(failures, ({ page: checked, texts }) => {
    const own = heading()
    show(own && page?.id === checked ? texts.get(own) : undefined)
    if (!failure.value || !element.value) return
    if (own !== texts.keys().next().value) return
    // A tall card tells at its head what is wrong.
    const isTall = element.value.clientHeight > window.innerHeight / 2
    element.value.scrollIntoView({ behavior: 'smooth', block: isTall ? 'start' : 'center' })
    standAt(element.value.querySelector('h2') ?? element.value)
  })
  return failure
}
