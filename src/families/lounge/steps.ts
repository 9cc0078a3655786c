import { reactive, type Ref } from 'vue'
import { dataOf } from '@/api/reply'
import { showModal } from '@/common/utils/messages'
import { changesSoFar } from '@/composables/records'
import { useSubmit, type Submission } from '@/composables/useSubmit'
import { usePage } from '@/platform/page'
import type { Lounge } from './lounge'
import { guestOf, type LoungeOrder, type Step } from './orders'

/** What a screen shows of the orders: asked for again by `reload`, and sure to contain so many of the user's changes. */
interface Shown {
  upTo: Readonly<Ref<number>>
  reload: () => Promise<unknown>
}

/** By order, the user's latest change of it. */
const changed = reactive(new Map<string, number>())

/**
 * What the staff do with orders. After a success the screens still show the order as it was, until its new state has
 * come: so long nothing else can be done with it, or a guest would get a second message. The other orders are free.
 */
export function useSteps(lounge: Lounge) {
  const page = usePage()
  const { submit, busy, sending } = useSubmit()

  const send = <Reply>(orderId: string, submission: Submission<Reply>, { reload }: Shown) => submit({
    ...submission,
    done(reply) {
      submission.done?.(reply)
      changed.set(orderId, changesSoFar())
      page.later(800, () => void reload())
    }
  })

  return {
    isLocked: (orderId: string, { upTo }: Shown) => busy.value || (changed.get(orderId) ?? 0) > upTo.value,
    sending,
    send,
    take: (order: LoungeOrder, { call, question, yes, success }: Step, shown: Shown, { asks }: { asks: boolean }) => send(order.orderId, {
      before: async () => !asks || showModal({ concent: question, about: guestOf(order), cancelVal: '我再想想', confirmVal: yes }),
      send: () => dataOf(lounge.$http[call]({ orderId: order.orderId, vipRoomId: lounge.idFor(order) })),
      success
    }, shown)
  }
}
