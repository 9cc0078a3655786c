import { computed, reactive, ref } from 'vue'
import { useWholeList } from '@/components/pagedList'
import { $http } from '../../app'
import type { Coach } from '../../endpoints'
import { bySuccess } from '../../replies'
import { codeFrom, rowFrom, type BarCounterCode, type SeatRow, type SentRow } from '../../seatRows'
import { neededTrainSet } from '../../trainSet'

/** By which the dining car goes in place of a number. */
export const DINING_CAR = '餐车'

/** The first one comes first, without gaps. Their codes can be changed in place. */
export const seatRowsOf = async (coach: Coach): Promise<SeatRow[]> =>
  ((await bySuccess.dataOf($http.getSeatList(coach))) ?? []).map(row => reactive(rowFrom(row as SentRow)))

/** The dining car has bar counters in place of rows. */
export type CoachEntry = SeatRow | { counter: BarCounterCode }

const countersOf = async (coach: Coach): Promise<CoachEntry[]> =>
  ((await bySuccess.dataOf($http.getSeatList(coach))) ?? []).map(counter => reactive({ counter: codeFrom(counter as BarCounterCode) }))

export const coachesOf = async (bottomNo: string): Promise<string[]> =>
  ((await bySuccess.dataOf($http.getCarriageList({ bottomNo }), '信息返回失败'))?.coachList ?? []).map(({ labelValue }) => labelValue)

/** The coaches of the bound train set, and the rows of the one that is chosen. */
export function useCoaches({ diningCar = true, drawn }: {
  diningCar?: boolean
  /** Changes each row for this screen before it shows. */
  drawn?: (row: SeatRow) => void
} = {}) {
  const chosen = ref('01')
  const coaches = useWholeList(async () => (await coachesOf(neededTrainSet())).filter(coach => diningCar || coach !== DINING_CAR))
  /** Why the rows did not arrive. */
  const reason = ref('')
  const rows = useWholeList<CoachEntry>(async () => {
    reason.value = ''
    try {
      const coach = { bottomNo: neededTrainSet(), coachNo: chosen.value }
      if (coach.coachNo === DINING_CAR) return await countersOf(coach)
      const found = await seatRowsOf(coach)
      if (drawn) found.forEach(drawn)
      return found
    } catch (error) {
      reason.value = (error as Error).message
      throw error
    }
  })

  return {
    coaches: coaches.rows,
    chosen,
    rows: rows.rows,
    reason,
    state: computed(() => {
      const { value } = coaches.rows.value.length || coaches.state.value === 'end' ? rows.state : coaches.state
      return value === 'waiting' ? 'loading' : value
    }),
    /** Both anew; what is there stays until they have come, and if they don't. */
    async load(): Promise<void> {
      await coaches.renew()
      if (coaches.state.value === 'end') await rows.renew()
    },
    choose: () => rows.reset()
  }
}
export type Coaches = ReturnType<typeof useCoaches>
