/** The scanner reads every two seconds or so. */
const PAUSE = 4000

/** The camera reads a code again and again while it lies before it: tells such a repeat from a code that was scanned anew. */
export function codeInView() {
  let code = ''
  let seenAt = -Infinity
  return {
    /** Counts once, for as long as the camera stays on it. */
    count(text: string): void {
      code = text
      seenAt = performance.now()
    },
    isCounted(text: string): boolean {
      if (text !== code || performance.now() - seenAt > PAUSE) return false
      seenAt = performance.now()
      return true
    }
  }
}
