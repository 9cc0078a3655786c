/**
 * Makes one action out of a burst of calls that follow each other within `wait` milliseconds:
 * the first call's at once when `leading`, else the last call's after the wait.
 * Each button gets its own, so that a quick tap on another one is not lost.
 */
export function debounce<Values extends unknown[]>(action: (...values: Values) => unknown, wait = 500, leading = false): (...values: Values) => void {
  let lastCall = -Infinity
  let timer: ReturnType<typeof setTimeout> | undefined
  return (...values) => {
    if (leading) {
      // The page's own clock: setting the phone's must not lock a button.
      const now = performance.now()
      const first = now - lastCall >= wait
      lastCall = now
      if (first) action(...values)
    } else {
      clearTimeout(timer)
      timer = setTimeout(() => action(...values), wait)
    }
  }
}
