/** Longer than a tap, and sooner than the finger tires. */
const REST = 500
let timer: ReturnType<typeof setTimeout> | undefined
const end = () => clearTimeout(timer)

/** For `v-bind`: runs the action when a finger rests on the element, or on the keyboard's enter key. */
export const longPress = (action: () => void) => ({
  onPointerdown() {
    end()
    timer = setTimeout(action, REST)
  },
  onPointerup: end,
  onPointercancel: end,
  onPointerleave: end,
  // The phone's own answer to a long press.
  onContextmenu: (event: Event) => event.preventDefault(),
  onKeydown: ({ key }: KeyboardEvent) => key === 'Enter' && action()
})
