import { reactive, ref, type Ref } from 'vue'
import { toast } from '@/platform/feedback'
import { usePage } from '@/platform/page'
import { changeCount } from './pageRecords'
import { useSubmit, type Submission } from './useSubmit'

/** What a screen shows of the records, such as a list: sure to contain so many of the user's changes, and asked for again by `reload`. */
export interface Reloadable {
  includedChanges: Readonly<Ref<number>>
  reload: () => Promise<unknown>
}

/** By id, the user's latest change of a record. */
const changed = reactive(new Map<string, number>())
/** What the screen shows of the record is from before that. */
const isOutdated = (id: string, { includedChanges }: Reloadable) => (changed.get(id) ?? 0) > includedChanges.value

/**
 * Sends steps with single records, each of which has another next step afterwards. Until its new state has come the
 * record still shows as it was, and is locked: the step would be taken twice. The others are free.
 */
export function useSteps({ delay = 0 }: { /** Milliseconds from a success to the new state. */ delay?: number } = {}) {
  const page = usePage()
  const { submit, busy, sending } = useSubmit()
  /** So many new states are on their way. */
  const awaited = ref(0)

  async function take<Reply>(id: string, shown: Reloadable, submission: Submission<Reply>): Promise<void> {
    // It has been changed on another page, or its new state did not come.
    if (isOutdated(id, shown)) {
      await shown.reload()
      return isOutdated(id, shown) ? undefined : toast('内容已更新，请核对后继续')
    }
    await submit({
      ...submission,
      done(reply) {
        submission.done?.(reply)
        changed.set(id, changeCount())
        awaited.value++
        page.later(delay, () => void shown.reload().finally(() => awaited.value--))
      }
    })
  }

  return { take, isLocked: (id: string, shown: Reloadable) => busy.value || (awaited.value > 0 && isOutdated(id, shown)), sending }
}
