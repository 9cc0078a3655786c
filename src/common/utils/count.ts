import Big from 'big.js'

/** A missing amount counts as nothing, and so does one of which only the point or the sign is typed so far. */
const decimal = (value: number | string | null | undefined) => new Big(!value || /^[-.]+$/.test(String(value)) ? 0 : value)

/** Exact decimal arithmetic for money, weights and areas. */
export const count = {
  add: (a: number | string | null | undefined, b: number | string | null | undefined) => decimal(a).plus(decimal(b)).toNumber(),
  mul: (a: number | string | null | undefined, b: number | string | null | undefined) => decimal(a).times(decimal(b)).toNumber()
}

/** The value with exactly that many decimals, half rounded away from zero; empty when it is no number. */
export function roundFixed(value: number | string, decimals: number): string {
  try {
    return new Big(value).toFixed(decimals, Big.roundHalfUp)
  } catch {
    return ''
  }
}
