import type { Ref } from 'vue'
import { dataOf } from '@/api/reply'
import { showModal } from '@/common/utils/messages'
import { isSettling, noteChange } from '@/composables/records'
import { useSubmit, type Submission } from '@/composables/useSubmit'
import { usePage } from '@/platform/page'
import type { Lounge } from './lounge'
import { guestOf, type LoungeOrder, type Step } from './orders'

/** What a screen shows of the orders: asked for again by `reload`, and sure to contain so many of the user's changes. */
interface Shown {
  upTo: Readonly<Ref<number>>
  reload: () => Promise<unknown>
}

/** What the staff do with orders. */
export function useSteps(lounge: Lounge) {
  const page = usePage()
  const { submit, busy, sending } = useSubmit()

  const send = <Reply>(orderId: string, submission: Submission<Reply>, { reload }: Shown) => submit({
    ...submission,
    done(reply) {
      submission.done?.(reply)
      noteChange(orderId)
      page.later(800, () => void reload())
    }
  })

  return {
    isLocked: (orderId: string, shown: Shown) => busy.value || isSettling(orderId, shown),
    sending,
    send,
    take: (order: LoungeOrder, { call, question, yes, success }: Step, shown: Shown, { asks }: { asks: boolean }) => send(order.orderId, {
      before: async () => !asks || showModal({ concent: question, about: guestOf(order), cancelVal: '我再想想', confirmVal: yes }),
      send: () => dataOf(lounge.$http[call]({ orderId: order.orderId, vipRoomId: lounge.idFor(order) })),
      success
    }, shown)
  }
}
