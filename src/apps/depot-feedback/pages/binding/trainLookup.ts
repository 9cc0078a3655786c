import { ref, watch, type Ref } from 'vue'
import { latestOnly, superseded } from '@/common/utils/latestOnly'
import { $http } from '../../app'
import type { NewBinding } from '../../endpoints'

/** While the user types a train-set number, suggests the trains that it runs as and fills in its depot. */
export function useTrainLookup(wanted: Ref<NewBinding>) {
  const trains = ref<string[]>([])
  // The service expects the UTC date.
  const search = latestOnly((bottomNo: string) => $http.findTrain({ bottomNo, planDate: new Date().toISOString().slice(0, 10) }))
  let running: Promise<void> | undefined

  async function ask(bottomNo: string): Promise<void> {
    // Drop what belongs to the previous train set.
    if (trains.value.includes(wanted.value.trainCode)) wanted.value.trainCode = ''
    trains.value = []
    wanted.value.trainHouse = null
    const answer = await search.run(bottomNo).catch(() => undefined)
    if (answer === superseded) return running
    // These are only suggestions: a failure is ignored, and a depot that the user has entered stays.
    const found = answer?.data.data
    if (!found) return
    if (found.trainCodeList) trains.value = found.trainCodeList
    wanted.value.trainHouse ||= found.trainHouse
  }
  watch(() => wanted.value.bottomNo, bottomNo => (running = ask(bottomNo)))

  return {
    trains,
    /** Resolves when no look-up is running. Never rejects. */
    settled: async () => running
  }
}
