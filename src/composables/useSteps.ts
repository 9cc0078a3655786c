import { reactive, type Ref } from 'vue'
import { usePage } from '@/platform/page'
import { useSubmit, type Submission } from './useSubmit'

/** The loaded record or list that a screen shows, from `useLoaded` or `usePagedList`. */
export interface Reloadable {
  reload: () => Promise<unknown>
  /** By `performance.now()`. */
  requestedAt: Readonly<Ref<number>>
}

/**
 * By record: what was requested before this time still shows the step as open. All pages share it, because the record may also
 * be in a list below the page, or on another tab.
 */
const oldUntil = reactive(new Map<string, number>())
/** The records whose step is being sent. The user may have gone back to another page that shows them. */
const pending = reactive(new Set<string>())

/**
 * Sends steps for records that each have a next step, for example in a list. After a step, only its own record is locked
 * until it has been reloaded, because the next person may already be waiting.
 */
export function useSteps({ delay = 0 }: { /** Milliseconds between a step and the reload, for services that need a moment. */ delay?: number } = {}) {
  const page = usePage()
  const { submit, busy, sending } = useSubmit()

  function take<Reply>(id: string, shown: Reloadable, submission: Submission<Reply>) {
    let answeredAt = 0
    return submit({
      record: id,
      ...submission,
      send() {
        pending.add(id)
        return submission.send().finally(() => {
          pending.delete(id)
          answeredAt = performance.now()
        })
      },
      renew() {
        // Not the time now: if the page has closed, the one in front has already requested its content again.
        oldUntil.set(id, answeredAt)
        if (page.isClosed()) return
        if (delay) page.later(delay, () => void shown.reload())
        else void shown.reload()
      }
    })
  }

  return {
    take,
    isLocked: (id: string, shown: Reloadable) => busy.value || pending.has(id) || shown.requestedAt.value < (oldUntil.get(id) ?? -Infinity),
    sending
  }
}
