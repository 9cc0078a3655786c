import { hasNoAnswer } from '@/api/failure'
import { bySuccess } from '@/api/reply'
import { confirm } from '@/common/utils/messages'
import { insist } from '@/composables/checks'
import { useSteps, type Reloadable } from '@/composables/useSteps'
import { $http, requirePermission } from './app'
import type { OperateType } from './orders'
import { PERMISSIONS } from './permissions'

const confirmClosing = () => confirm('是否关闭此次服务申请订单\n关闭后将无法撤销操作', { title: '关闭订单' })

/** Takes, finishes and closes orders, one at a time. */
export function useOrderOperations() {
  const { take, ...steps } = useSteps()
  const operateOrder = (orderId: string, operateType: OperateType, shown: Reloadable) => take(orderId, shown, {
    record: `${orderId} ${operateType}`,
    async before() {
      insist([[orderId, '订单号为空，操作失败']])
      if (operateType === 'CLOSE_ORDER' && !await confirmClosing()) return false
      await requirePermission(PERMISSIONS.operateOrder)
    },
    async send() {
      try {
        await bySuccess.dataOf($http.operateOrder({ operateType, orderId }), { refused: '未知错误' })
      } catch (error) {
        // Reload the order: a colleague may have changed it first.
        if (!hasNoAnswer(error)) void shown.reload()
        throw error
      }
    },
    success: '操作成功'
  })
  return { ...steps, operateOrder }
}
