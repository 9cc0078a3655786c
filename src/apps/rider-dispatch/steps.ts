import { ref, watch } from 'vue'
import type { Reply } from '@/api/client'
import { notice } from '@/common/utils/messages'
import { withLoading } from '@/common/utils/withLoading'
import { useSubmit } from '@/composables/useSubmit'
import { $http, dataOf } from './app'
import { orderStates, type OrderId, type OrderStatus } from './orders'

const calls: Partial<Record<OrderStatus, (ids: OrderId[]) => Promise<Reply>>> = {
  3: ids => $http.receiveOrderList({ ids }),
  4: ids => $http.dispatchOrderList({ deliveryOrderNo: ids }),
  6: ids => $http.completeOrderList({ deliveryOrderNo: ids })
}

/** How many have been taken: what any page shows of the orders holds no longer. */
const taken = ref(0)

/** Moves orders one step on. `moved` runs after each step, also of another page. */
export function useSteps(moved: () => void) {
  watch(taken, moved)
  const { submit, busy } = useSubmit({ tell: reason => notice(reason, { icon: 'fail', title: '订单状态变更失败', confirmText: '请再次尝试' }) })

  function advance(status: OrderStatus, ids: OrderId[]): void {
    const { step } = orderStates[status]
    const call = calls[status]
    if (!step || !call) return
    void submit({
      send: () => withLoading('加载中...', () => dataOf(call(ids))),
      async isDone() {
        const left = await dataOf($http.getOrderList({ orderStatus: status })) ?? []
        return !left.some(({ id }) => ids.includes(id))
      },
      done() {
        taken.value++
        void notice(step.advice ?? '', { icon: 'success', title: step.done, confirmText: '好的' })
      }
    })
  }
  return { advance, busy }
}
