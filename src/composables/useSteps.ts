import { reactive, watch, type Ref } from 'vue'
import { usePage } from '@/platform/page'
import { useSubmit, type Submission } from './useSubmit'

/** The loaded record or list that a screen shows, from `useLoaded` or `usePagedList`. */
export interface Reloadable {
  reload: () => Promise<unknown>
  /** The latest reload has failed. */
  outdated: Readonly<Ref<boolean>>
}

/**
 * Sends steps for records that each have a next step, for example in a list. After a step, its record still shows the old
 * state until it has been reloaded, and is locked meanwhile, also after a failed reload. Other records stay free.
 */
export function useSteps({ delay = 0 }: { /** Milliseconds between a success and the reload, for services that need a moment. */ delay?: number } = {}) {
  const page = usePage()
  const { submit, busy, sending } = useSubmit()
  const reloading = reactive(new Set<string>())

  const take = <Reply>(id: string, shown: Reloadable, submission: Submission<Reply>) => submit({
    record: id,
    ...submission,
    done(reply) {
      submission.done?.(reply)
      reloading.add(id)
      const unlock = () => void reloading.delete(id)
      page.later(delay, () => void shown.reload().finally(() => (shown.outdated.value ? watch(shown.outdated, unlock, { once: true }) : unlock())))
    }
  })

  return { take, isLocked: (id: string) => busy.value || reloading.has(id), sending }
}
