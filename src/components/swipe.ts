import { onBeforeUnmount, onMounted, type Ref } from 'vue'

/** The finger moved sideways over the page's content: 1 towards what comes next, -1 back. Takes any element of the page. */
export function onSwipe(element: Ref<HTMLElement | undefined>, action: (way: 1 | -1) => void): void {
  let content: HTMLElement | null = null
  let start: Touch | undefined

  function touched({ touches }: TouchEvent) {
    // From the very edge it is the phone's way back.
    start = touches.length === 1 && touches[0]!.clientX >= 20 ? touches[0] : undefined
  }
  function released({ changedTouches: [end] }: TouchEvent) {
    const across = start ? end!.clientX - start.clientX : 0
    if (Math.abs(across) > 60 && Math.abs(across) > 2 * Math.abs(end!.clientY - start!.clientY)) action(across < 0 ? 1 : -1)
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
