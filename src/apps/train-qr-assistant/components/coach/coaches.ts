import { computed, reactive, ref } from 'vue'
import { bySuccessOrCode } from '@/api/reply'
import { timedToast } from '@/common/utils/messages'
import { useWholeList, type PagedListOf } from '@/composables/usePagedList'
import { $http } from '../../app'
import type { Coach } from '../../endpoints'
import { codeFrom, rowFrom, type BarCounterCode, type SeatRow, type SentRow } from '../../seatRows'
import { neededTrainSet } from '../../trainSet'

/** The dining car has this name instead of a number. */
export const DINING_CAR = '餐车'

/** The rows of a coach, in order and without gaps. They are reactive, so that their codes can be changed in place. */
export const seatRowsOf = async (coach: Coach): Promise<SeatRow[]> =>
  ((await bySuccessOrCode.dataOf($http.getSeatList(coach))) ?? []).map(row => reactive(rowFrom(row as SentRow)))

/** The dining car has bar counters instead of rows. */
export type CoachEntry = SeatRow | { counter: BarCounterCode }

const countersOf = async (coach: Coach): Promise<CoachEntry[]> =>
  ((await bySuccessOrCode.dataOf($http.getSeatList(coach))) ?? []).map(counter => reactive({ counter: codeFrom(counter as BarCounterCode) }))

export const coachesOf = async (bottomNo: string): Promise<string[]> =>
  ((await bySuccessOrCode.dataOf($http.getCarriageList({ bottomNo }), '信息返回失败'))?.coachList ?? []).map(({ labelValue }) => labelValue)

/** Loads the coaches of the bound train set, and the rows of the chosen one. */
export function useCoaches({ diningCar = true, prepareRow }: {
  diningCar?: boolean
  /** Changes each row before it is shown. */
  prepareRow?: (row: SeatRow) => void
} = {}) {
  /** Stays the same if another train set is bound while the page is open. */
  let bottomNo = ''
  const chosen = ref('01')
  const coach = (): Coach => ({ bottomNo, coachNo: chosen.value })
  const coaches = useWholeList(async () => {
    bottomNo = neededTrainSet()
    return (await coachesOf(bottomNo)).filter(coach => diningCar || coach !== DINING_CAR)
  })
  /** Why the rows could not be loaded. Shown instead of them; if there are earlier rows, those stay and a toast tells the reason. */
  const reason = ref('')
  const rows: PagedListOf<CoachEntry> = useWholeList(async () => {
    reason.value = ''
    if (chosen.value === DINING_CAR) return countersOf(coach())
    const found = await seatRowsOf(coach())
    if (prepareRow) found.forEach(prepareRow)
    return found
  }, { tell: text => (rows.rows.value.length ? timedToast(text) : (reason.value = text)) })

  return {
    coaches: coaches.rows,
    chosen,
    /** The chosen coach, for requests that change its codes. */
    coach,
    rows: rows.rows,
    reason,
    state: computed(() => {
      const { value } = coaches.rows.value.length || coaches.state.value === 'end' ? rows.state : coaches.state
      return value === 'waiting' ? 'loading' : value
    }),
    /** Whether a request is running, also while earlier rows are shown. */
    isLoading: () => [coaches.state.value, rows.state.value].includes('loading'),
    /** Reloads the coaches and the rows. The old ones stay until the new ones have arrived, and if loading fails. */
    async load(): Promise<void> {
      await coaches.reload()
      if (coaches.state.value === 'end') await rows.reload()
    },
    choose: () => rows.reset()
  }
}
export type Coaches = ReturnType<typeof useCoaches>
