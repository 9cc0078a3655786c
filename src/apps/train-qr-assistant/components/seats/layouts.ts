/**
 * How the seats of a group and the codes on its armrests follow each other, by the number that the service has for it.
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
  /** The place of the seat in its group. */
  seat?: number
  /** The place of the code in its group. */
  code?: number
}

/** In units of which 750 span the screen. */
const SEAT = 108
const ARMREST = 14.4

export interface Layout {
  parts: Part[]
  width: number
  /** How far a finger may miss a code without meeting the next one. */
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

const drawn = layouts.map(layoutOf)

/** The number may come as its text; undefined where there is no such layout, as on a side without seats. */
export const layoutWith = (number: number | string | null | undefined): Layout | undefined =>
  number === null || number === '' ? undefined : drawn[Number(number)]
