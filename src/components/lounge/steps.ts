import { computed, ref } from 'vue'
import { dataOf } from '@/api/reply'
import { showModal } from '@/common/utils/messages'
import { usePage } from '@/platform/page'
import { useSubmit, type Submission } from '../submit'
import type { Lounge } from './lounge'
import type { LoungeOrder, Step } from './orders'

/**
 * What the staff do with orders. After a success the screen still shows the order as it was, until `reload` has
 * brought the new state: so long nothing else can be sent, or a guest would get a second message.
 */
export function useSteps(lounge: Lounge, reload: () => Promise<unknown>) {
  const page = usePage()
  const { submit, busy, sending } = useSubmit()
  const settling = ref(false)

  const send = <Reply>(submission: Submission<Reply>) => settling.value ? undefined : submit({
    ...submission,
    done() {
      submission.done?.()
      settling.value = true
      page.later(800, () => void reload().finally(() => (settling.value = false)))
    }
  })

  return {
    locked: computed(() => busy.value || settling.value),
    sending,
    send,
    take: (order: LoungeOrder, { call, question, yes, success }: Step, { asks }: { asks: boolean }) => send({
      before: async () => !asks || showModal({ concent: question, cancelVal: '我再想想', confirmVal: yes }),
      send: () => dataOf(lounge.$http[call]({ orderId: order.orderId, vipRoomId: lounge.idFor(order) })),
      success
    })
  }
}
