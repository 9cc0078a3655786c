/**
 * Diagnostics, at two levels. The build puts the place of each statement behind its line
 * (scripts/log-places.ts turns `log.write(…)` into `log.writeAt("src/…:12", …)`).
 * Tokens and passwords are masked here and nowhere else.
 */
const MASK = '***'
const secretFields = /^(authorization|token|oldpassword|newpassword|password|accesstoken)$/i
const secretValues = new Set<string>()

/** Masks this value wherever it shows up in a line from now on. */
export function keepSecret(value: unknown): void {
  if (typeof value === 'string' && value.length > 3) secretValues.add(value)
}

export function masked(value: unknown, depth = 0): unknown {
  if (typeof value === 'string') return maskedText(value)
  if (typeof value !== 'object' || value === null || depth > 8) return value
  if (value instanceof Error) return maskedText(`${value.name}: ${value.message}`)
  if (Array.isArray(value)) return value.map(item => masked(item, depth + 1))
  if (Object.getPrototypeOf(value) !== Object.prototype && Object.getPrototypeOf(value) !== null) return value
  return Object.fromEntries(
    Object.entries(value).map(([name, item]) => [name, secretFields.test(name) && item ? MASK : masked(item, depth + 1)])
  )
}

function maskedText(text: string): string {
  let result = text
    .replace(/((?:\\*["'])(?:authorization|token|oldPassword|newPassword|password)\\*["']\s*:\s*\\*["'])[^"'\\]+/gi, `$1${MASK}`)
    .replace(/([?&](?:token|oldPassword|newPassword|password)=)[^&#\s]+/gi, `$1${MASK}`)
  for (const secret of secretValues) {
    result = result.replaceAll(secret, MASK)
    const encoded = encodeURIComponent(secret)
    if (encoded !== secret) result = result.replaceAll(encoded, MASK)
  }
  return result
}

type Level = 'log' | 'error'

function print(level: Level, place: string, values: unknown[]): void {
  // eslint-disable-next-line no-console
  console[level](...values.map(value => masked(value)), ...(place ? [` at ${place}`] : []))
}

export const log = {
  write: (...values: unknown[]) => print('log', '', values),
  error: (...values: unknown[]) => print('error', '', values),
  writeAt: (place: string, ...values: unknown[]) => print('log', place, values),
  errorAt: (place: string, ...values: unknown[]) => print('error', place, values)
}
