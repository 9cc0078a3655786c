import { getCurrentInstance, inject, onBeforeUnmount, onMounted, provide, type InjectionKey, type Ref } from 'vue'
import { useDraft } from '@/platform/page'

/** The unsent input of a form. */
interface Form {
  /** The controls that the user has focused or tapped, each with its content before that. */
  touched: Map<HTMLElement, string>
  /** A changed control has been removed from the screen, for example with an earlier step of the form. */
  hasRemovedChange: boolean
  /** Its latest change got no answer, and nothing was entered since. Controls disappear then because the record has moved on, so they weren't unsent. */
  isUnanswered: boolean
}

const formKey: InjectionKey<Form | null> = Symbol('form')
const newForm = (): Form => ({ touched: new Map(), hasRemovedChange: false, isUnanswered: false })
/** By component: several submits in one component share a form. */
const forms = new WeakMap<object, Form>()

/** Everything that shows the value of a control: texts, inputs, ticks and pictures. */
function contentOf(element: HTMLElement): string {
  const controls = [element, ...element.querySelectorAll<HTMLElement>('input, textarea, [aria-checked], img')]
  return [element.textContent, ...controls.map(control => control.getAttribute('aria-checked') ?? control.getAttribute('src') ?? (control as Partial<HTMLInputElement>).value)].join('\n')
}
const isChanged = ({ touched, hasRemovedChange }: Form): boolean =>
  hasRemovedChange || [...touched].some(([element, before]) => contentOf(element) !== before)

/** Makes the fields inside the component a form: if it has unsent changes, the user is asked before leaving it. */
export function useForm() {
  const component = getCurrentInstance()!
  let form = forms.get(component)
  if (!form) {
    const created = newForm()
    forms.set(component, form = created)
    provide(formKey, created)
    useDraft({ isChanged: () => isChanged(created) })
  }
  return {
    markSent(): void {
      form.touched.clear()
      form.hasRemovedChange = form.isUnanswered = false
    },
    markUnanswered: (): void => void (form.isUnanswered = true)
  }
}

/** Excludes this component from the form around it, for example if it only filters what the page shows. */
export const detachFromForm = (): undefined => void provide(formKey, null)

/** Makes the fields inside a sheet a form of their own, if the sheet drops its input when it closes. Call `clear` after that. */
export function useSheetForm() {
  const form = newForm()
  provide(formKey, form)
  return { isChanged: () => isChanged(form), clear: (): void => void (form.hasRemovedChange = false) }
}

/**
 * Makes a control, or a row of the form, count as unsent input once the user has changed it. If only a part of the
 * element shows the value, pass it as `value`.
 */
export function useFormRow(element: Ref<HTMLElement | undefined>, value = element): void {
  const form = inject(formKey, null)
  if (!form) return
  // A control inside a row doesn't count a second time.
  provide(formKey, null)
  const { touched } = form
  onMounted(() => {
    const part = value.value!
    const touch = () => {
      form.isUnanswered = false
      if (!touched.has(part)) touched.set(part, contentOf(part))
    }
    for (const event of ['focusin', 'click']) element.value!.addEventListener(event, touch, { capture: true })
  })
  onBeforeUnmount(() => {
    const part = value.value!
    form.hasRemovedChange ||= !form.isUnanswered && touched.has(part) && contentOf(part) !== touched.get(part)
    touched.delete(part)
  })
}
