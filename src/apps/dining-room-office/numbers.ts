import Big from 'big.js'

/** Parses user input or a stored value. Undefined if it isn't a number. */
function decimal(value: number | string | null | undefined): Big | undefined {
  try {
    return new Big(value ?? '')
  } catch {
    return undefined
  }
}

export function isWithin(value: number | string | null | undefined, min: number, max: number): boolean {
  const number = decimal(value)
  return number !== undefined && number.gte(min) && number.lte(max)
}

/** Formats a price for storing, without trailing zeros. Undefined if it isn't a valid price, for example with three decimals. */
export function priceText(value: number | string | null | undefined): string | undefined {
  const text = isWithin(value, 0, 999_999) ? decimal(value)!.toFixed() : ''
  return /^\d+(\.\d{1,2})?$/.test(text) ? text : undefined
}
