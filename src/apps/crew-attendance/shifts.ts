/** A day's shift of a crew member, as the service tells it. */
export interface Shift {
  /** "2024-05-01 00:00:00" */
  attenddate?: string | null
  /** Absent where nobody leads it, such as on a day off. */
  scheduleshiftid?: number | string | null
  /** What it is called. */
  shiftnumber?: string | null
  /** Who leads it. */
  lbnumber?: string | null
  lbname?: string | null
}
