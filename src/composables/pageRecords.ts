import { hasInjectionContext, inject, onScopeDispose, watch, type Ref } from 'vue'
import { pageKey } from '@/platform/page'
import { livePages, type LivePage } from '@/platform/pages'

/** A stored record, or a list of them, that a page shows. */
export interface PageRecord {
  reload(): unknown
  isLoading(): boolean
  /** Whether its last reload has failed. */
  isOutdated(): boolean
}

/** The records of each page, and those of them that haven't been reloaded since the user's last change there. */
const pages = new WeakMap<LivePage, { shown: Set<PageRecord>; unconfirmed: Set<PageRecord> }>()
function recordsOf(page: LivePage) {
  if (!pages.has(page)) pages.set(page, { shown: new Set(), unconfirmed: new Set() })
  return pages.get(page)!
}

let changes = 0
/** How many changes the user has sent since the start. Data that was requested before the latest one may not contain it. */
export const changeCount = () => changes

/** Registers a record of the page, so that it is reloaded when a change got no answer. */
export function registerRecord(record: PageRecord): void {
  const page = hasInjectionContext() ? inject(pageKey, undefined) : undefined
  if (!page) return
  const { shown, unconfirmed } = recordsOf(page)
  shown.add(record)
  watch(record.isLoading, isLoading => void (isLoading || record.isOutdated() || unconfirmed.delete(record)), { flush: 'sync' })
  onScopeDispose(() => {
    shown.delete(record)
    unconfirmed.delete(record)
  })
}

/** Registers a list, or whichever of several lists is shown, in the same way. */
export const registerList = (list: () => { state: Ref<string>; reload(): unknown }): void =>
  registerRecord({ reload: () => list().reload(), isLoading: () => list().state.value === 'loading', isOutdated: () => list().state.value === 'failed' })

/** Reloads everything on the page, as soon as the user sees it. */
function reloadOnShow(page: LivePage): void {
  const { show } = page.hooks
  const reload = () => {
    show.delete(reload)
    for (const record of recordsOf(page).shown) if (!record.isLoading()) void record.reload()
  }
  if (page.shown) reload()
  else show.add(reload)
}

/** The records of this page, for code that sends changes: a change that may have been made must not be made twice. */
export function usePageRecords() {
  const page = inject(pageKey)!
  const { shown, unconfirmed } = recordsOf(page)
  const outdated = () => [...unconfirmed].filter(record => record.isOutdated())
  function countChange(): void {
    changes++
    shown.forEach(record => unconfirmed.add(record))
  }
  return {
    /** Counts a change: until they are reloaded, the records may not contain it. */
    countChange,
    /** Whether a record failed to reload after a change. */
    areOutdated: () => outdated().length > 0,
    reloadOutdated: () => Promise.allSettled(outdated().map(record => record.reload())),
    /** Reloads everything after a change without an answer. Other pages follow when the user returns to them. */
    async reloadAll(): Promise<void> {
      countChange()
      for (const other of livePages) if (other.id !== page.id) reloadOnShow(other)
      await Promise.allSettled([...shown].map(record => record.reload()))
    }
  }
}
