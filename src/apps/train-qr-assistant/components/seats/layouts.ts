/**
 * The order of the seats and armrests in a group, by the layout number of the service.
 *
 *   S   a seat
 *   s   a seat that carries a code itself, on a short bar at its front edge
 *   (   an armrest at a left end      )   at a right end      |   between two seats
 *
 * Every armrest has a code. The codes are counted from left to right.
 */
const layouts = ['s', '(S)', 'S|S', '(SS)', '(S|S)', '(S)(S)', 'SsS', '(SSS)', '(SsS)', '(S|S|S)', '(S|s|S)', '(S)(S)(S)']

const kinds = { S: 'seat', s: 'seat', '(': 'left', ')': 'right', '|': 'between' } as const

export interface Part {
  kind: (typeof kinds)[keyof typeof kinds]
  /** The index of the seat in its group. */
  seat?: number
  /** The index of the code in its group. */
  code?: number
}

/** Widths in units, 750 to the width of the screen. */
const SEAT = 108
const ARMREST = 14.4

export interface Layout {
  parts: Part[]
  width: number
  /** The width of a code's tap area. It must not overlap the next one. */
  reach: number
}

const layoutOf = (signs: string): Layout => {
  const before = (place: number, wanted: RegExp) => [...signs.slice(0, place)].filter(sign => wanted.test(sign)).length
  const parts = [...signs].map((sign, place) => ({
    kind: kinds[sign as keyof typeof kinds],
    seat: /s/i.test(sign) ? before(place, /s/i) : undefined,
    code: sign === 'S' ? undefined : before(place, /[^S]/)
  }))
  return {
    parts,
    width: parts.reduce((sum, { kind }) => sum + (kind === 'seat' ? SEAT : ARMREST), 0),
    reach: signs.includes('|s') ? 61 : signs.includes('(S)') ? 68 : signs.includes('(S|') ? 86 : 100
  }
}

const parsedLayouts = layouts.map(layoutOf)

/** Finds a layout by its number, which may be a text. Undefined if there is none, as on a side without seats. */
export const layoutWith = (number: number | string | null | undefined): Layout | undefined =>
  number === null || number === '' ? undefined : parsedLayouts[Number(number)]
