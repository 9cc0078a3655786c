import { ref, watch } from 'vue'
import { monthOf, type Month } from '@/common/utils/month'
import { useLoaded } from './useLoaded'

/**
 * The month that a calendar shows, and its data from the service:
 *
 *   const shifts = useMonthly(month => …)
 *   const { month, record } = shifts
 *   <MonthCalendar v-model="month" :of="shifts" :notes="record.days" />
 *
 * When the month changes, the old data disappears at once, so that it is never shown below the new month.
 */
export function useMonthly<T extends object>(load: (month: Month) => Promise<T | null | undefined>, month = ref(monthOf(new Date()))) {
  const loaded = useLoaded(() => load(month.value))
  watch(month, () => void loaded.reset())
  return { month, ...loaded }
}
