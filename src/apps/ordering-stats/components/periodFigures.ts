import { watch, type ShallowRef } from 'vue'
import { useLoaded } from '@/composables/useLoaded'
import type { Period } from '../period'

/**
 * Loads the figures of the chosen period, again whenever it changes. If loading fails, the previous figures stay. The
 * record contains the figures together with their period.
 */
export function useFigures<Figures extends object>(chosen: ShallowRef<Period>, load: (period: Period) => Promise<Figures | undefined>) {
  const loaded = useLoaded(async () => {
    const period = chosen.value
    const figures = await load(period)
    return figures && { period, figures }
  })
  watch(chosen, loaded.reload)
  /** Sets a copy of the period, so that everything on the page that depends on it reloads too. */
  const reload = () => void (chosen.value = { ...chosen.value })
  return { ...loaded, chosen, reload }
}

export type PeriodFigures<Figures extends object> = ReturnType<typeof useFigures<Figures>>
