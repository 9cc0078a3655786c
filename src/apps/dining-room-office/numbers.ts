import Big from 'big.js'

/** What was typed, or came with a record, as a decimal number; nothing when it is none. */
function decimal(value: number | string | null | undefined): Big | undefined {
  try {
    return new Big(value ?? '')
  } catch {
    return undefined
  }
}

export function isWithin(value: number | string | null | undefined, least: number, most: number): boolean {
  const number = decimal(value)
  return number !== undefined && number.gte(least) && number.lte(most)
}

/** A price as it is stored: its shortest decimal text. Nothing for what is no price, such as one of three decimals. */
export function priceText(value: number | string | null | undefined): string | undefined {
  const text = isWithin(value, 0, 999_999) ? decimal(value)!.toFixed() : ''
  return /^\d+(\.\d{1,2})?$/.test(text) ? text : undefined
}
