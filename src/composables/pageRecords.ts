import { hasInjectionContext, inject, onScopeDispose, watch, type Ref } from 'vue'
import { pageKey } from '@/platform/page'
import { livePages, type LivePage } from '@/platform/pages'

/** Something that a page shows of what the service has stored. */
export interface PageRecord {
  reload(): unknown
  isReloading(): boolean
  /** It could not be renewed. */
  isOutdated(): boolean
}

/** What each page shows, and which of it has not arrived again since something was changed there. */
const pages = new WeakMap<LivePage, { shown: Set<PageRecord>; behind: Set<PageRecord> }>()
function recordsOf(page: LivePage) {
  if (!pages.has(page)) pages.set(page, { shown: new Set(), behind: new Set() })
  return pages.get(page)!
}

let changes = 0
/** How many changes the user has sent in this start. What was asked for before the latest may be from before it. */
export const changeCount = () => changes

/** The record is asked for again by itself when a change has got no answer. */
export function registerRecord(record: PageRecord): void {
  const page = hasInjectionContext() ? inject(pageKey, undefined) : undefined
  if (!page) return
  const { shown, behind } = recordsOf(page)
  shown.add(record)
  watch(record.isReloading, isReloading => void (isReloading || record.isOutdated() || behind.delete(record)), { flush: 'sync' })
  onScopeDispose(() => {
    shown.delete(record)
    behind.delete(record)
  })
}

/** The same for the rows of a list, whichever it is that shows. */
export const registerList = (list: () => { state: Ref<string>; reload(): unknown }): void =>
  registerRecord({ reload: () => list().reload(), isReloading: () => list().state.value === 'loading', isOutdated: () => list().state.value === 'failed' })

/** Asks for all that the page shows, once the user sees it. */
function renewInSight(page: LivePage): void {
  const { show } = page.hooks
  const reload = () => {
    show.delete(reload)
    for (const record of recordsOf(page).shown) if (!record.isReloading()) void record.reload()
  }
  if (page.shown) reload()
  else show.add(reload)
}

/** For what sends changes: what may have been done must not be done twice. */
export function usePageRecords() {
  const page = inject(pageKey)!
  const { shown, behind } = recordsOf(page)
  const old = () => [...behind].filter(record => record.isOutdated())
  function changed(): void {
    changes++
    shown.forEach(record => behind.add(record))
  }
  return {
    /** Something has been changed here; what has not arrived again since may be from before. */
    changed,
    areOld: () => old().length > 0,
    renewOld: () => Promise.allSettled(old().map(record => record.reload())),
    /** Nobody knows whether something has been changed. The other pages follow when the user comes back to them. */
    async reload(): Promise<void> {
      changed()
      for (const other of livePages) if (other.id !== page.id) renewInSight(other)
      await Promise.allSettled([...shown].map(record => record.reload()))
    }
  }
}
