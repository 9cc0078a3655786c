/**
 * Diagnostics, at two levels. The build puts the place of each statement behind its line
 * (build/log-places.ts turns `log.write(…)` into `log.writeAt("src/…:12", …)`).
 * Tokens, passwords and identity-card numbers are masked here and nowhere else.
 */
const MASK = '***'
/** A list is shown up to here: masking thousands of rows would hold up the screen. */
const LONG = 100
const SECRETS = 'authorization|token|toke|password|idNo'
const secretField = new RegExp(`(?:${SECRETS})$`, 'i')
const mentioned = new RegExp(SECRETS, 'i')
/** In JSON texts, also when they are quoted in another one: up to the closing quote, or the end of a broken text. */
const quoted = new RegExp(`((?:${SECRETS})\\\\*["']?\\s*[:=]\\s*(\\\\*["']))[^]*?(?=\\2\\s*(?:[,}\\])]|$)|$)`, 'gi')
/** In addresses and loose texts. */
const bare = new RegExp(`((?:${SECRETS})["']?\\s*[:=]\\s*)(?!\\\\*["'])[^&#\\s,}]+`, 'gi')
/** The parts of an address, any of which may have been encoded. */
const part = /[^\s?&=#]+/g
const secretValues = new Set<string>()

/** Masks this value wherever it shows up in a line from now on. */
export function keepSecret(value: unknown): void {
  if (typeof value === 'string' && value.length > 3) secretValues.add(value)
}

export function masked(value: unknown, depth = 0): unknown {
  if (typeof value === 'string') return maskedText(value)
  if (typeof value !== 'object' || value === null) return value
  if (value instanceof Error) return maskedText(withFrames(value))
  if (depth > 8) return '…'
  if (Array.isArray(value)) {
    const start = value.slice(0, LONG).map(item => masked(item, depth + 1))
    return value.length > LONG ? [...start, `… ${value.length - LONG} more`] : start
  }
  if (Object.getPrototypeOf(value) !== Object.prototype && Object.getPrototypeOf(value) !== null) return value
  return Object.fromEntries(
    Object.entries(value).map(([name, item]) => [name, item && secretField.test(name) ? MASK : masked(item, depth + 1)])
  )
}

/** Where the error arose stands in its frames, which some browsers begin with the message. */
function withFrames({ name, message, stack = '' }: Error): string {
  const head = `${name}: ${message}`
  return stack.startsWith(head) ? stack : `${head}\n${stack}`
}

function maskedText(text: string): string {
  let result = text
  if (mentioned.test(text)) {
    result = text
      .replace(quoted, `$1${MASK}`)
      .replace(bare, `$1${MASK}`)
      .replace(part, text => (text.includes('%') && mentioned.test(text) ? maskedPart(text) : text))
  }
  for (const secret of secretValues) {
    result = result.replaceAll(secret, MASK)
    const encoded = encodeURIComponent(secret)
    if (encoded !== secret) result = result.replaceAll(encoded, MASK)
  }
  return result
}

function maskedPart(part: string): string {
  try {
    return encodeURIComponent(maskedText(decodeURIComponent(part)))
  } catch {
    return MASK
  }
}

type Level = 'log' | 'error'

function print(level: Level, place: string, values: unknown[]): void {
  // eslint-disable-next-line no-console
  console[level](...values.map(value => masked(value)), ...(place ? [`at ${place}`] : []))
}

export const log = {
  write: (...values: unknown[]) => print('log', '', values),
  error: (...values: unknown[]) => print('error', '', values),
  writeAt: (place: string, ...values: unknown[]) => print('log', place, values),
  errorAt: (place: string, ...values: unknown[]) => print('error', place, values)
}
