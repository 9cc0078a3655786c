/** A code that was not read for this long has left the camera. The scanner reads about every two seconds. */
const PAUSE = 4000

/**
 * The camera reads a code again and again while it is in view, and the codes beside it too. Each counts once in its row.
 * When the next row begins, the codes that are still in view belong to the last one.
 */
export function codesInView() {
  const counted = new Map<string, { row: number; seenAt: number }>()
  let row = 0
  return {
    count: (qrCode: string): void => void counted.set(qrCode, { row, seenAt: performance.now() }),
    /** "resting": the code has not left the camera since it counted. "again": it has, but it already counted in this row. */
    sight(qrCode: string): 'new' | 'resting' | 'again' {
      const code = counted.get(qrCode)
      if (!code) return 'new'
      const isResting = performance.now() - code.seenAt < PAUSE
      code.seenAt = performance.now()
      if (isResting) return 'resting'
      return code.row === row ? 'again' : 'new'
    },
    nextRow(): void {
      row++
      for (const code of counted.values()) code.seenAt = performance.now()
    }
  }
}
