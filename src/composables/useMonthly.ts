import { ref, watch } from 'vue'
import { monthOf, type Month } from '@/common/utils/month'
import { useLoaded } from './useLoaded'

/**
 * The month that a calendar shows, and what the service tells of it:
 *
 *   const shifts = useMonthly(month => …)
 *   const { month, record } = shifts
 *   <MonthCalendar v-model="month" :of="shifts" :notes="record.days" />
 *
 * With another month it is asked for anew, and what was there goes at once, so that nothing of it stands under the new one.
 */
export function useMonthly<T extends object>(load: (month: Month) => Promise<T | null | undefined>, month = ref(monthOf(new Date()))) {
  const loaded = useLoaded(() => load(month.value))
  watch(month, () => void loaded.reset())
  return { month, ...loaded }
}
