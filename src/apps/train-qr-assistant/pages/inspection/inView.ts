/** The scanner reads every two seconds or so. */
const PAUSE = 4000

/**
 * The camera reads a code again and again while it lies before it, and those beside it too. In its row each counts once;
 * when the next row begins, what still lies there belongs to the last one.
 */
export function codesInView() {
  const counted = new Map<string, { row: number; seenAt: number }>()
  let row = 0
  return {
    count: (qrCode: string): void => void counted.set(qrCode, { row, seenAt: performance.now() }),
    /** "resting": it has not left the camera since it counted. "again": it has, but can't count twice. */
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
