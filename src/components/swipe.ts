import { onBeforeUnmount, onMounted, type Ref } from 'vue'
import { isZoomed } from '@/platform/zoom'

interface SwipeOptions {
  /** The minimum distance in pixels. */
  least?: number
  /** The maximum duration in milliseconds. */
  within?: number
}

/** Whether the element is inside something that scrolls sideways, such as a wide table or a chart. */
function scrollsSideways(element: Element | null, content: Element): boolean {
  if (!element || element === content) return false
  const scrolls = element.scrollWidth > element.clientWidth && /auto|scroll/.test(getComputedStyle(element).overflowX)
  return scrolls || scrollsSideways(element.parentElement, content)
}

/** Calls the action after a horizontal swipe anywhere on the page: with 1 for next, -1 for previous. Pass any element of the page. */
export function onSwipe(element: Ref<HTMLElement | undefined>, action: (way: 1 | -1) => void, { least = 60, within = Infinity }: SwipeOptions = {}): void {
  let content: HTMLElement | null = null
  let start: Touch | undefined
  let began = 0

  function touched({ touches, target, timeStamp }: TouchEvent) {
    began = timeStamp
    // A swipe from the edge of the screen is the phone's back gesture.
    start = touches.length === 1 && !isZoomed() && touches[0]!.clientX >= 20 && !scrollsSideways(target as Element, content!) ? touches[0] : undefined
  }
  function released({ changedTouches: [end], timeStamp }: TouchEvent) {
    const across = start ? end!.clientX - start.clientX : 0
    const quick = timeStamp - began <= within
    if (quick && Math.abs(across) >= least && Math.abs(across) > 2 * Math.abs(end!.clientY - start!.clientY)) action(across < 0 ? 1 : -1)
    start = undefined
  }

  onMounted(() => {
    content = element.value?.closest('main') ?? null
    content?.addEventListener('touchstart', touched, { passive: true })
    content?.addEventListener('touchend', released, { passive: true })
  })
  onBeforeUnmount(() => {
    content?.removeEventListener('touchstart', touched)
    content?.removeEventListener('touchend', released)
  })
}
