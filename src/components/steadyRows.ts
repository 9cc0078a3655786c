import { onBeforeUnmount, onMounted, watch, type Ref } from 'vue'
import type { PagedListOf } from '@/composables/usePagedList'
import { scrollerOf } from './scroller'

/**
 * What is in view of a list stays under the thumb when the list is reloaded: the page scrolls along. Only at its top do
 * the news show at once, unless nobody has asked for them.
 */
export function useSteadyRows<T>(root: Ref<HTMLElement | undefined>, list: () => PagedListOf<T>): void {
  let scroller: HTMLElement | undefined
  let inView: { row: Element; top: number }[] = []
  /** Below a list that is too short to scroll so far. */
  let room = 0
  function setRoom(height: number) {
    room = height
    root.value!.style.paddingBottom = room ? `${room}px` : ''
  }
  /** Only what is in sight of it is still needed. */
  function giveBack() {
    const { scrollHeight, clientHeight, scrollTop } = scroller!
    if (room) setRoom(Math.max(0, room - (scrollHeight - clientHeight - scrollTop)))
  }

  onMounted(() => {
    scroller = scrollerOf(root.value!)
    scroller.addEventListener('scroll', giveBack, { passive: true })
  })
  onBeforeUnmount(() => scroller!.removeEventListener('scroll', giveBack))

  // Before anything is drawn anew.
  watch([list, () => list().rows.value], ([now], [before]) => {
    inView = []
    if (!scroller || now !== before || !(scroller.scrollTop || now.isPolling())) return
    const { top: start, bottom: end } = scroller.getBoundingClientRect()
    for (const row of root.value!.querySelectorAll('.long-list__row')) {
      const { top, bottom } = row.getBoundingClientRect()
      if (bottom > start && top < end) inView.push({ row, top })
    }
  }, { flush: 'sync' })
  watch(() => list().rows.value, () => {
    const kept = inView.find(({ row }) => row.isConnected)
    const moved = kept ? kept.row.getBoundingClientRect().top - kept.top : 0
    if (!moved) return
    if (list().isPolling()) setRoom(room + scroller!.clientHeight + Math.abs(moved))
    scroller!.scrollTop += moved
    giveBack()
  }, { flush: 'post' })
}
