import { reactive, ref, type Ref } from 'vue'
import { toast } from '@/platform/feedback'
import { usePage } from '@/platform/page'
import { changeCount } from './pageRecords'
import { useSubmit, type Submission } from './useSubmit'

/** The loaded record or list that a screen shows, from `useLoaded` or `usePagedList`. */
export interface Reloadable {
  /** How many of the user's changes the data is sure to contain. */
  includedChanges: Readonly<Ref<number>>
  reload: () => Promise<unknown>
}

/** The number of the user's latest change to each record, by id. */
const latestChanges = reactive(new Map<string, number>())
const isOutdated = (id: string, { includedChanges }: Reloadable) => (latestChanges.get(id) ?? 0) > includedChanges.value

/**
 * Sends steps for records that each have a next step, for example in a list. After a step, its record still shows the old
 * state until it has been reloaded. It is locked until then, so that nobody takes the step twice. Other records stay free.
 */
export function useSteps({ delay = 0 }: { /** Milliseconds between a success and the reload, for services that need a moment. */ delay?: number } = {}) {
  const page = usePage()
  const { submit, busy, sending } = useSubmit()
  /** How many reloads are still to finish. */
  const pendingReloads = ref(0)

  async function take<Reply>(id: string, shown: Reloadable, submission: Submission<Reply>): Promise<void> {
    // The record was changed on another page, or the reload after its last step has failed.
    if (isOutdated(id, shown)) {
      await shown.reload()
      return isOutdated(id, shown) ? undefined : toast('内容已更新，请核对后继续')
    }
    await submit({
      ...submission,
      done(reply) {
        submission.done?.(reply)
        latestChanges.set(id, changeCount())
        pendingReloads.value++
        page.later(delay, () => void shown.reload().finally(() => pendingReloads.value--))
      }
    })
  }

  return { take, isLocked: (id: string, shown: Reloadable) => busy.value || (pendingReloads.value > 0 && isOutdated(id, shown)), sending }
}
