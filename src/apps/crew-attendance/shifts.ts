/** A crew member's shift on a day, as the service sends it. */
export interface Shift {
  /** "2024-05-01 00:00:00" */
  attenddate?: string | null
  /** Missing if the shift has no leader, for example on a day off. */
  scheduleshiftid?: number | string | null
  /** The name of the shift. */
  shiftnumber?: string | null
  /** The leader's number and name. */
  lbnumber?: string | null
  lbname?: string | null
}
