import { watch } from 'vue'
import { isNear, QUICK } from '@/platform/secondTap'

/** For a tap that opens or closes something: a quick second one must not meet what has come under the finger. */
export function dropSecondTap(first: MouseEvent): void {
  const end = () => window.removeEventListener('click', stop, { capture: true })
  function stop(tap: MouseEvent) {
    // After a tap elsewhere the next one here is meant.
    if (!isNear(tap, first)) end()
    else if (tap.target !== first.target) tap.stopPropagation()
  }
  window.addEventListener('click', stop, { capture: true })
  setTimeout(end, first.timeStamp + QUICK - performance.now())
}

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
    if (performance.now() - moved < QUICK && isNear(event, tap)) event.stopPropagation()
    else tap = { x, y }
  }
}

let latest = { x: 0, y: 0, at: -Infinity }
window.addEventListener('click', ({ clientX: x, clientY: y }) => (latest = { x, y, at: performance.now() }), { capture: true })

/**
 * For a question whose answer may come up under the finger: tells, while a tap is being answered, whether it is only the
 * second half of the one that has opened the question.
 */
export function useOpeningTap(open: () => unknown): () => boolean {
  let opening = latest
  watch(open, isOpen => void (isOpen && (opening = latest)))
  return () => latest.at - opening.at < QUICK && isNear(latest, opening)
}
