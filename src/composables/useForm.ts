import { getCurrentInstance, inject, nextTick, onBeforeUnmount, onMounted, provide, type InjectionKey, type Ref } from 'vue'
import { useDraft } from '@/platform/page'

/** What has been entered around a submit, and not been sent. */
interface Form {
  /** The rows that the user has turned to, each with what it told before. */
  touched: Map<HTMLElement, string>
  /** A changed one has gone from the screen, as the steps of a form do. */
  lost: boolean
  /** It went out, and no answer told what came of it. */
  inDoubt: boolean
}

const formKey: InjectionKey<Form | null> = Symbol('form')
/** Of components with several submits. */
const forms = new WeakMap<object, Form>()

const told = (row: HTMLElement): string => {
  const controls = [row, ...row.querySelectorAll<HTMLElement>('input, textarea, [aria-checked], img')]
  return [row.textContent, ...controls.map(control => control.getAttribute('aria-checked') ?? control.getAttribute('src') ?? (control as Partial<HTMLInputElement>).value)].join('\n')
}
const isChanged = ({ touched, lost }: Form): boolean => lost || [...touched].some(([row, before]) => told(row) !== before)

/** For a submit, which tells what comes of it: the rows around it are its form, about which the user is asked before they go. */
export function useForm() {
  const component = getCurrentInstance()!
  let form = forms.get(component)
  if (!form) {
    const fresh: Form = { touched: new Map(), lost: false, inDoubt: false }
    forms.set(component, form = fresh)
    provide(formKey, fresh)
    useDraft({ isChanged: () => isChanged(fresh), isInDoubt: () => fresh.inDoubt })
  }
  return {
    sent(): void {
      form.touched.clear()
      form.lost = form.inDoubt = false
    },
    unanswered: (): void => void (form.inDoubt = true),
    /** Rows that go because the record has moved on hold nothing that was not sent. */
    async through(renewal: () => Promise<unknown>) {
      const { lost } = form
      await renewal()
      await nextTick()
      form.lost = lost
    }
  }
}

/** For what stands apart from the form around it: a sheet is closed before the page, and keeps what was entered or drops it by itself. */
export const detachFromForm = (): undefined => void provide(formKey, null)

/** For a sheet that drops what was entered when it is closed: what is in it is a form of its own, which begins anew with `clear`. */
export function useSheetForm() {
  const form: Form = { touched: new Map(), lost: false, inDoubt: false }
  provide(formKey, form)
  return { isChanged: () => isChanged(form), clear: (): void => void (form.lost = false) }
}

/** For a control, or a row and the part of it that tells its value. A value that has changed since the user turned to it is a change of the form. */
export function useFormRow(element: Ref<HTMLElement | undefined>, value = element): void {
  const form = inject(formKey, null)
  if (!form) return
  provide(formKey, null)
  const { touched } = form
  onMounted(() => {
    const part = value.value!
    const turn = () => void (touched.has(part) || touched.set(part, told(part)))
    for (const event of ['focusin', 'click']) element.value!.addEventListener(event, turn, { capture: true })
  })
  onBeforeUnmount(() => {
    const part = value.value!
    form.lost ||= touched.has(part) && told(part) !== touched.get(part)
    touched.delete(part)
  })
}
