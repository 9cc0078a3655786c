import { watch } from 'vue'

/** A second tap comes within half a second, and within half a finger's breadth. */
const QUICK = 500
const NEAR = 22

/**
 * For a list from which a tap takes something: what lies behind moves up under the finger, and a quick second tap there
 * must do nothing. `const secondTap = useSecondTap(() => rows.length)`, and on the list `@click.capture="secondTap"`.
 */
export function useSecondTap(length: () => number) {
  let tap = { x: 0, y: 0 }
  let moved = -Infinity
  watch(length, (now, before) => {
    if (now < before) moved = performance.now()
  }, { flush: 'sync' })
  return (event: MouseEvent): void => {
    const { x, y } = event
    if (performance.now() - moved < QUICK && Math.abs(x - tap.x) < NEAR && Math.abs(y - tap.y) < NEAR) event.stopPropagation()
    else tap = { x, y }
  }
}
