import { ref } from 'vue'
import type { Reply } from '@/api/client'
import { dataOf } from '@/api/reply'
import { withLoading } from '@/common/utils/withLoading'
import { useSubmit } from '@/composables/useSubmit'
import { usePage } from '@/platform/page'
import { $http } from '../../app'
import type { FaultOrder, ListedOrder } from '../../orders'
import type { Person } from '../../organisation'

/** The page parameters of the forms that an order opens. */
export interface FormParameters {
  dataModel: ListedOrder
  detail: FaultOrder
}

export interface Ending {
  /** Shown as a toast before the page closes. */
  success?: string
  /** Milliseconds until the page closes. Default: 1000 with a `success` text, otherwise 0. */
  delay?: number
  /** How many pages to close to get back to the list. Default: 1. */
  pages?: number
  /** Shown instead of the service's own error text. */
  refused?: string
  before?: () => Promise<boolean>
}

export const submitFailed = '提交失败，请稍后重试！'

/**
 * The buttons of an order. Each opens the sheet with its name. After a successful call the page closes; after a
 * failure the sheet stays open with its input. `isDone` asks the service whether a call without an answer has worked.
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
    /** The props of the sheet with this name. */
    sheet: (name: Name) => ({
      open: sheet.value === name,
      'onUpdate:open': (open: boolean) => void (sheet.value = open ? name : undefined),
      busy: busy.value
    }),
    act,
    /** Hands the order's current step over to another person. */
    handOver: ({ processId }: ListedOrder, { id, name }: Person) =>
      act(() => $http.otherHandOver({ processorId: id, processorName: name, processId }), { success: '转交成功！' })
  }
}
