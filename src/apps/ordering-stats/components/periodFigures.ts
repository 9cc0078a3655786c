import { watch, type ShallowRef } from 'vue'
import { useLoaded } from '@/composables/useLoaded'
import type { Period } from '../period'

/**
 * What the service tells of the chosen period, asked for with each choice. What it told last stays when the next
 * answer fails, together with the period that it is of.
 */
export function useFigures<Figures extends object>(chosen: ShallowRef<Period>, ask: (period: Period) => Promise<Figures | undefined>) {
  const loaded = useLoaded(async () => {
    const period = chosen.value
    const figures = await ask(period)
    return figures && { period, figures }
  })
  watch(chosen, loaded.reload)
  /** Another try is one for all that a page tells of the period: the connection has failed each of them. */
  const reload = () => void (chosen.value = { ...chosen.value })
  return { ...loaded, chosen, reload }
}

export type PeriodFigures<Figures extends object> = ReturnType<typeof useFigures<Figures>>
