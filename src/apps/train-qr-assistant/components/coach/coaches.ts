import { computed, reactive, ref } from 'vue'
import { bySuccessOrCode } from '@/api/reply'
import { toast } from '@/common/utils/messages'
import { useWholeList, type PagedListOf } from '@/composables/usePagedList'
import { $http } from '../../app'
import type { Coach } from '../../endpoints'
import { codeFrom, rowFrom, type BarCounterCode, type SeatRow, type SentRow } from '../../seatRows'
import { neededTrainSet } from '../../trainSet'

/** By which the dining car goes in place of a number. */
export const DINING_CAR = '餐车'

/** The first one comes first, without gaps. Their codes can be changed in place. */
export const seatRowsOf = async (coach: Coach): Promise<SeatRow[]> =>
  ((await bySuccessOrCode.dataOf($http.getSeatList(coach))) ?? []).map(row => reactive(rowFrom(row as SentRow)))

/** The dining car has bar counters in place of rows. */
export type CoachEntry = SeatRow | { counter: BarCounterCode }

const countersOf = async (coach: Coach): Promise<CoachEntry[]> =>
  ((await bySuccessOrCode.dataOf($http.getSeatList(coach))) ?? []).map(counter => reactive({ counter: codeFrom(counter as BarCounterCode) }))

export const coachesOf = async (bottomNo: string): Promise<string[]> =>
  ((await bySuccessOrCode.dataOf($http.getCarriageList({ bottomNo }), '信息返回失败'))?.coachList ?? []).map(({ labelValue }) => labelValue)

/** The coaches of the bound train set, and the rows of the one that is chosen. */
export function useCoaches({ diningCar = true, drawn }: {
  diningCar?: boolean
  /** Changes each row for this screen before it shows. */
  drawn?: (row: SeatRow) => void
} = {}) {
  /** Of this one, also when another is bound while the page is open. */
  let bottomNo = ''
  const chosen = ref('01')
  const coach = (): Coach => ({ bottomNo, coachNo: chosen.value })
  const coaches = useWholeList(async () => {
    bottomNo = neededTrainSet()
    return (await coachesOf(bottomNo)).filter(coach => diningCar || coach !== DINING_CAR)
  })
  /** Why the rows did not arrive. It stands in their place, unless earlier ones are there. */
  const reason = ref('')
  const rows: PagedListOf<CoachEntry> = useWholeList(async () => {
    reason.value = ''
    if (chosen.value === DINING_CAR) return countersOf(coach())
    const found = await seatRowsOf(coach())
    if (drawn) found.forEach(drawn)
    return found
  }, { tell: text => (rows.rows.value.length ? toast(text) : (reason.value = text)) })

  return {
    coaches: coaches.rows,
    chosen,
    /** The chosen one, for what is done to its codes. */
    coach,
    rows: rows.rows,
    reason,
    state: computed(() => {
      const { value } = coaches.rows.value.length || coaches.state.value === 'end' ? rows.state : coaches.state
      return value === 'waiting' ? 'loading' : value
    }),
    /** Both anew; what is there stays until they have come, and if they don't. */
    async load(): Promise<void> {
      await coaches.reload()
      if (coaches.state.value === 'end') await rows.reload()
    },
    choose: () => rows.reset()
  }
}
export type Coaches = ReturnType<typeof useCoaches>
