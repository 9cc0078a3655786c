import { dataOf } from '@/api/reply'
import { useSteps, type Reloadable } from '@/composables/useSteps'
import { $showModal } from '.'
import type { Lounge } from './lounge'
import { guestOf, type LoungeOrder, type Step } from './orders'

/** Sends the steps of orders. `take` sends the next step, after a question if `asks` is set; `send` sends anything else. */
export function useOrderSteps(lounge: Lounge) {
  const { take, ...steps } = useSteps({ delay: 800 })
  return {
    ...steps,
    send: take,
    take: (order: LoungeOrder, { call, question, yes, success }: Step, shown: Reloadable, { asks }: { asks: boolean }) => take(order.orderId, shown, {
      record: `${order.orderId} ${call}`,
      before: async () => !asks || $showModal({ concent: question, about: guestOf(order), cancelVal: '我再想想', confirmVal: yes }),
      send: () => dataOf(lounge.$http[call]({ orderId: order.orderId, vipRoomId: lounge.idFor(order) })),
      success
    })
  }
}
