import type { Reply } from '@/api/client'
import { notice } from '@/common/utils/messages'
import { withLoading } from '@/common/utils/withLoading'
import { useSubmit } from '@/composables/useSubmit'
import { $http, dataOf } from './app'
import type { OrderId, OrderStatus } from './orders'

interface Step {
  action: string
  send: (ids: OrderId[]) => Promise<Reply>
  /** Shown when it is done. */
  done: string
  advice?: string
}

/** What the rider can do with the orders of a status, always with all of them together. */
export const steps: Record<OrderStatus, Step | null> = {
  3: { action: '接单', send: ids => $http.receiveOrderList({ ids }), done: '接单成功', advice: '请按时取餐配送' },
  4: { action: '开始配送', send: ids => $http.dispatchOrderList({ deliveryOrderNo: ids }), done: '取餐成功', advice: '请按时配送' },
  6: { action: '完成', send: ids => $http.completeOrderList({ deliveryOrderNo: ids }), done: '订单已完成' },
  7: null
}

/** Moves orders on by one step, and reloads them after that. */
export function useOrderSteps(reload: () => unknown) {
  const { submit, busy } = useSubmit({ tell: reason => notice(reason, { icon: 'fail', title: '订单状态变更失败', confirmText: '请再次尝试' }) })

  function advance(status: OrderStatus, ids: OrderId[]): void {
    const step = steps[status]
    if (!step) return
    void submit({
      record: `${ids.join()} ${status}`,
      send: () => withLoading('加载中...', () => dataOf(step.send(ids))),
      done() {
        void reload()
        void notice(step.advice ?? '', { icon: 'success', title: step.done, confirmText: '好的' })
      }
    })
  }
  return { advance, busy }
}
