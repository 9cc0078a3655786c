/**
 * Runs the action only once for several calls that follow each other within `wait` milliseconds: at once for the first
 * call if `leading`, otherwise after the wait for the last one.
 * Create one for each button, so that a quick tap on another button isn't lost.
 */
export function debounce<Values extends unknown[]>(action: (...values: Values) => unknown, wait = 500, leading = false): (...values: Values) => void {
  let lastCall = -Infinity
  let timer: ReturnType<typeof setTimeout> | undefined
  return (...values) => {
    if (leading) {
      // Unlike `Date.now()`, this doesn't jump when the phone's clock is set, which could lock the button.
      const now = performance.now()
      const isFirst = now - lastCall >= wait
      lastCall = now
      if (isFirst) action(...values)
    } else {
      clearTimeout(timer)
      timer = setTimeout(() => action(...values), wait)
    }
  }
}
