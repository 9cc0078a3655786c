import { computed, ref, shallowReactive } from 'vue'
import { dataOf } from '@/api/reply'
import { showModal } from '@/common/utils/messages'
import { useSubmit, type Submission } from '@/composables/useSubmit'
import { usePage } from '@/platform/page'
import type { Lounge } from './lounge'
import { guestOf, type LoungeOrder, type Step } from './orders'

type Reload = () => Promise<unknown>

/**
 * What the staff do with orders. After a success the screen still shows the order as it was, until `reload` has
 * brought the new state: so long nothing else can be sent, or a guest would get a second message.
 */
export function useSteps(lounge: Lounge) {
  const page = usePage()
  const { submit, busy, sending } = useSubmit()
  const settling = ref(false)
  /** Records that have been overtaken by a step. Where the reload fails, they go on being shown. */
  const outdated = shallowReactive(new WeakSet<LoungeOrder>())

  const send = <Reply>(submission: Submission<Reply>, reload: Reload) => settling.value ? undefined : submit({
    ...submission,
    done(reply) {
      submission.done?.(reply)
      settling.value = true
      page.later(800, () => void reload().finally(() => (settling.value = false)))
    }
  })

  return {
    locked: computed(() => busy.value || settling.value),
    outdated,
    sending,
    send,
    take: (order: LoungeOrder, { call, question, yes, success }: Step, { asks, reload }: { asks: boolean; reload: Reload }) => send({
      before: async () => !asks || showModal({ concent: question, about: guestOf(order), cancelVal: '我再想想', confirmVal: yes }),
      send: () => dataOf(lounge.$http[call]({ orderId: order.orderId, vipRoomId: lounge.idFor(order) })),
      success,
      done: () => outdated.add(order)
    }, reload)
  }
}
