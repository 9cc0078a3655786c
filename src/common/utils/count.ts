import Big from 'big.js'

/** A missing amount counts as 0, and so does one that is only a point or a minus sign so far. */
const decimal = (value: number | string | null | undefined) => new Big(!value || /^[-.]+$/.test(String(value)) ? 0 : value)

/** Exact decimal arithmetic for money, weights and areas. */
export const count = {
  add: (a: number | string | null | undefined, b: number | string | null | undefined) => decimal(a).plus(decimal(b)).toNumber(),
  mul: (a: number | string | null | undefined, b: number | string | null | undefined) => decimal(a).times(decimal(b)).toNumber()
}

/** The value with exactly this many decimals. Halves are rounded away from zero. Empty if it isn't a number. */
export function roundFixed(value: number | string, decimals: number): string {
  try {
    return new Big(value).toFixed(decimals, Big.roundHalfUp)
  } catch {
    return ''
  }
}
