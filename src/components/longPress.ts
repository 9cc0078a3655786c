/** Longer than a tap, and sooner than the finger tires. */
const REST = 500
/** A finger that moves further, in pixels, scrolls or swipes. */
const FAR = 10
let start = { x: 0, y: 0 }
let timer: ReturnType<typeof setTimeout> | undefined
const end = () => clearTimeout(timer)

/** For `v-bind`: runs the action when a finger rests on the element, or on the keyboard's enter key. */
export const longPress = (action: () => void) => ({
  onPointerdown({ clientX: x, clientY: y }: PointerEvent) {
    end()
    start = { x, y }
    timer = setTimeout(action, REST)
  },
  onPointermove: ({ clientX, clientY }: PointerEvent) => void (Math.hypot(clientX - start.x, clientY - start.y) > FAR && end()),
  onPointerup: end,
  onPointercancel: end,
  onPointerleave: end,
  // The phone's own answer to a long press.
  onContextmenu: (event: Event) => event.preventDefault(),
  onKeydown: ({ key }: KeyboardEvent) => key === 'Enter' && action()
})
