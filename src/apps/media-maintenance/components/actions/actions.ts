import { ref } from 'vue'
import type { Reply } from '@/api/client'
import { dataOf } from '@/api/reply'
import { withLoading } from '@/common/utils/withLoading'
import { useSubmit } from '@/composables/useSubmit'
import { usePage } from '@/platform/page'
import { $http } from '../../app'
import type { FaultOrder, ListedOrder } from '../../orders'
import type { Person } from '../../organisation'

/** What a form gets from the order that opened it. */
export interface FormParameters {
  dataModel: ListedOrder
  detail: FaultOrder
}

export interface Ending {
  /** Toasted, and read before the page closes. */
  success?: string
  /** Milliseconds until the page closes; a second after a toast. */
  delay?: number
  /** How many pages close, down to the list from which the order came. */
  pages?: number
  /** Toasted in place of the service's words. */
  refused?: string
  before?: () => Promise<boolean>
}

export const sorry = '提交失败，请稍后重试！'

/**
 * What the user can do with an order: each button opens a sheet of its name, and a successful call goes back to the
 * list. A refusal leaves the sheet open with what was entered. `isDone` is asked when a call has got no answer.
 */
export function useActions<Name extends string = string>(isDone?: () => Promise<boolean>) {
  const page = usePage()
  const sheet = ref<Name>()
  const { busy, submit } = useSubmit({ pause: 2000 })

  const act = (call: () => Promise<Reply>, { before, refused, success, delay = success ? 1000 : 0, pages }: Ending = {}) =>
    submit({
      before,
      send: () => withLoading('提交中', () => dataOf(call(), refused)),
      isDone,
      success,
      after: () => page.back(pages),
      delay
    })

  return {
    busy,
    page,
    /** Opens the sheet of the tapped button. */
    tap: ({ action }: { action: string }) => void (sheet.value = action as Name),
    /** For the sheet of that name. */
    sheet: (name: Name) => ({
      open: sheet.value === name,
      'onUpdate:open': (open: boolean) => void (sheet.value = open ? name : undefined),
      busy: busy.value
    }),
    act,
    /** Gives the order's waiting step to another person. */
    handOver: ({ processId }: ListedOrder, { id, name }: Person) =>
      act(() => $http.otherHandOver({ processorId: id, processorName: name, processId }), { success: '转交成功！' })
  }
}
