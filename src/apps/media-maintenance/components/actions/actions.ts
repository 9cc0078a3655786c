import { ref } from 'vue'
import type { Reply } from '@/api/client'
import { dataOf } from '@/api/reply'
import { withLoading } from '@/common/utils/withLoading'
import { useSubmit, type Submission } from '@/composables/useSubmit'
import { usePage } from '@/platform/page'
import { $http } from '../../app'
import type { FaultOrder, Id, ListedOrder } from '../../orders'
import type { Person } from '../../organisation'

/** The page parameters of the forms that an order opens. */
export interface FormParameters {
  dataModel: ListedOrder
  detail: FaultOrder
}

interface Ending extends Pick<Submission<unknown>, 'before' | 'success' | 'delay'> {
  /** How many pages to close to get back to the list. Default: 1. */
  pages?: number
  /** If the service refuses, the user reads a fixed text instead of its reason. */
  isDecision?: boolean
}
const refused = '提交失败，请稍后重试！'

/** The buttons of an order. Each opens the sheet with its name. After a successful call the page closes. */
export function useActions<Name extends string = string>() {
  const page = usePage<{ dataModel?: Partial<ListedOrder> & { id?: Id } }>()
  const { faultOrderId, workOrderId, id, processName } = page.parameters.dataModel ?? {}
  const sheet = ref<Name>()
  // The step by its name, because its id changes when the order is only dispatched again.
  const { busy, submit } = useSubmit({ pause: 2000, subject: [faultOrderId ?? workOrderId ?? id, processName].join(' ') })

  const act = (call: () => Promise<Reply>, { pages, isDecision, ...submission }: Ending = {}) =>
    submit({
      delay: submission.success ? 1000 : 0,
      ...submission,
      send: () => withLoading('提交中', () => dataOf(call(), isDecision ? refused : { refused })),
      after: () => page.back(pages)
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
