/**
 * Writes diagnostics to the console. The build adds the source position of each statement
 * (build/log-places.ts turns `log.write(…)` into `log.writeAt("src/…:12", …)`).
 * Tokens, passwords and identity-card numbers are masked here, so callers can log whole records.
 */
const MASK = '***'
/** The rest of a list is left out: masking thousands of rows would block the screen. */
const MAX_ITEMS = 100
const SECRETS = 'authorization|token|toke|password|idNo'
const secretField = new RegExp(`(?:${SECRETS})$`, 'i')
const mentioned = new RegExp(SECRETS, 'i')
/** A secret in JSON, also in JSON quoted inside other JSON: up to the closing quote, or to the end if the text was cut. */
const quoted = new RegExp(`((?:${SECRETS})\\\\*["']?\\s*[:=]\\s*(\\\\*["']))[^]*?(?=\\2\\s*(?:[,}\\])]|$)|$)`, 'gi')
/** A secret in an address or any other text. */
const bare = new RegExp(`((?:${SECRETS})["']?\\s*[:=]\\s*)(?!\\\\*["'])[^&#\\s,}]+`, 'gi')
/** One part of an address. It may be encoded. */
const part = /[^\s?&=#]+/g
const secretValues = new Set<string>()

/** Masks this value in all later log lines. */
export function maskInLog(value: unknown): void {
  if (typeof value === 'string' && value.length > 3) secretValues.add(value)
}

/** A copy of the value without its secrets. */
export function masked(value: unknown, depth = 0): unknown {
  if (typeof value === 'string') return maskedText(value)
  if (typeof value !== 'object' || value === null) return value
  if (value instanceof Error) return maskedText(withStack(value))
  if (depth > 8) return '…'
  if (Array.isArray(value)) {
    const start = value.slice(0, MAX_ITEMS).map(item => masked(item, depth + 1))
    return value.length > MAX_ITEMS ? [...start, `… ${value.length - MAX_ITEMS} more`] : start
  }
  if (Object.getPrototypeOf(value) !== Object.prototype && Object.getPrototypeOf(value) !== null) return value
  return Object.fromEntries(
    Object.entries(value).map(([name, item]) => [name, item && secretField.test(name) ? MASK : masked(item, depth + 1)])
  )
}

/** The stack with the message before it. Only some browsers include the message in the stack. */
function withStack({ name, message, stack = '' }: Error): string {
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
