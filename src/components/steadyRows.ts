import { onBeforeUnmount, onMounted, watch, type Ref } from 'vue'
import type { PagedListOf } from '@/composables/usePagedList'
import { markDrawn } from '@/platform/taps'
import { scrollerOf } from './scroller'

/**
 * Keeps the visible rows in place when a list reloads, by scrolling the page. If its start is in view, new rows push the others
 * down: nothing else would tell the user about them.
 */
export function useSteadyRows<T>(root: Ref<HTMLElement | undefined>, list: () => PagedListOf<T>): void {
  let scroller: HTMLElement | undefined
  let inView: { row: Element; top: number }[] = []
  /** Extra space below the list, in pixels, if it is too short to scroll that far. */
  let room = 0
  function setRoom(height: number) {
    room = height
    root.value!.style.paddingBottom = room ? `${room}px` : ''
  }
  /** Removes the part of the extra space that isn't visible. */
  function removeUnusedRoom() {
    const { scrollHeight, clientHeight, scrollTop } = scroller!
    if (room) setRoom(Math.max(0, room - (scrollHeight - clientHeight - scrollTop)))
  }

  onMounted(() => {
    scroller = scrollerOf(root.value!)
    scroller.addEventListener('scroll', removeUnusedRoom, { passive: true })
  })
  onBeforeUnmount(() => scroller!.removeEventListener('scroll', removeUnusedRoom))

  // Runs before the new rows are rendered, to measure the old ones.
  watch([list, () => list().rows.value], ([now], [before]) => {
    inView = []
    if (!scroller || now !== before) return
    const { top: start, bottom: end } = scroller.getBoundingClientRect()
    // A tap that was meant for another row doesn't count.
    if (root.value!.getBoundingClientRect().top >= start) return markDrawn(root.value!)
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
    removeUnusedRoom()
  }, { flush: 'post' })
}
