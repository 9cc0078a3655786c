/** Milliseconds. */
const LONG = 500
/** In pixels. A finger that moves further is scrolling or swiping. */
const MAX_MOVE = 10
let start = { x: 0, y: 0 }
let timer: ReturnType<typeof setTimeout> | undefined
const end = () => clearTimeout(timer)

/** For `v-bind`: runs the action after a long press, or when the enter key is pressed. */
export const longPress = (action: () => void) => ({
  onPointerdown({ clientX: x, clientY: y }: PointerEvent) {
    end()
    start = { x, y }
    timer = setTimeout(action, LONG)
  },
  onPointermove: ({ clientX, clientY }: PointerEvent) => void (Math.hypot(clientX - start.x, clientY - start.y) > MAX_MOVE && end()),
  onPointerup: end,
  onPointercancel: end,
  onPointerleave: end,
  // Prevents the context menu that the phone opens after a long press.
  onContextmenu: (event: Event) => event.preventDefault(),
  onKeydown: ({ key }: KeyboardEvent) => key === 'Enter' && action()
})
