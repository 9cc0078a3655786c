import { ref, watch, type Ref } from 'vue'
import { latestOnly, superseded } from '@/common/utils/latestOnly'
import { $http } from '../../app'
import type { NewBinding } from '../../endpoints'

/** Follows the train set that is being typed: suggests the trains that it runs as, and fills in its depot. */
export function useTrainLookup(wanted: Ref<NewBinding>) {
  const trains = ref<string[]>([])
  // The service counts its days in UTC.
  const search = latestOnly((bottomNo: string) => $http.findTrain({ bottomNo, planDate: new Date().toISOString().slice(0, 10) }))
  let running: Promise<void> | undefined

  async function ask(bottomNo: string): Promise<void> {
    // It was the depot of another train set.
    wanted.value.trainHouse = null
    const answer = await search.run(bottomNo).catch(() => undefined)
    if (answer === superseded) return running
    // Only a help: whoever gets no suggestion goes on typing, and what he has typed by now stays.
    const found = answer?.data.data
    if (!found) return
    if (found.trainCodeList) trains.value = found.trainCodeList
    wanted.value.trainHouse ||= found.trainHouse
  }
  watch(() => wanted.value.bottomNo, bottomNo => (running = ask(bottomNo)))

  return {
    trains,
    /** Resolves once no look-up is on its way; it never rejects. */
    settled: async () => running
  }
}
