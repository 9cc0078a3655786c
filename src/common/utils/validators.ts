import { formatDateTime } from './dates'

const phone = (text: string): boolean => /^1[2-9]\d{9}$/.test(text)

const WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]

/** The last character of an identity-card number, calculated from its first 17 digits. */
function checkCharacter(number: string): string {
  const sum = WEIGHTS.reduce((total, weight, place) => total + weight * Number(number[place]), 0)
  return '10X98765432'.charAt(sum % 11)
}

/** A lower-case "x" at the end is invalid, because the services compare the number as text. */
function checkIDCard(number: string): boolean {
  const birth = /^[1-9]\d{5}((?:19|2\d)\d{2}(?:0[1-9]|1[0-2])(?:0[1-9]|[12]\d|3[01]))\d{3}[\dX]$/.exec(number)?.[1]
  return birth !== undefined && birth <= formatDateTime(null, 'yyyymmdd') && number[17] === checkCharacter(number)
}

const PROVINCES = '1[1-5]|2[1-3]|3[1-7]|4[1-6]|5[0-4]|6[1-5]|71|8[12]'
const LAYOUT = new RegExp(`^(?:${PROVINCES})\\d{4}((?:19|2\\d)\\d{2})(0[1-9]|1[0-2])(0[1-9]|[12]\\d|3[01])\\d{3}[\\dXx]$`)

function idcard(number: string): { status: boolean; msg: string } {
  const failed = (msg: string) => ({ status: false, msg })
  const parts = LAYOUT.exec(number)
  if (!parts) return failed('身份证号码不合规')
  const [year, month, day] = parts.slice(1).map(Number) as [number, number, number]
  const birth = new Date(year, month - 1, day)
  if (birth.getTime() > Date.now() || birth.getDate() !== day) return failed('出生日期不合规')
  if (number[17]!.toUpperCase() !== checkCharacter(number)) return failed('身份证校验码不合规')
  return { status: true, msg: '校验通过' }
}

export const validators = { phone, checkIDCard, idcard }

/** At least eight letters and digits, including a lower-case letter, a capital and a digit. */
const password = (text: string): boolean => /^(?=.*[a-z])(?=.*[A-Z])(?=.*\d)[A-Za-z\d]{8,}$/.test(text)

export const check = { phone, password }

/** Removes a digit typed after a leading 0. */
const withoutLeadingZero = (text: string) => text.replace(/^0\d/, '0')

/** The number at the start of the text, with at most this many decimals. */
export const decimalText = (text: string, decimals: number): string => new RegExp(`^\\d*(?:\\.\\d{0,${decimals}})?`).exec(text)![0]

/** Filters for input fields. Apply them to the text on each input. */
export const formatUtils = {
  phone,
  idcard,

  emojiToEntities: (text: string) => text.replace(/[\u{10000}-\u{10ffff}]/gu, character => `&#${character.codePointAt(0)};`),
  entitiesToEmoji: (text: string) =>
    text.replace(/&#(\d+);/g, (entity, code) => (code >= 0x10000 && code <= 0x10ffff ? String.fromCodePoint(code) : entity)),

  /** A number with at most this many decimals. */
  formatFixedDigit: (text: string, decimals = 2) => withoutLeadingZero(decimalText(text, decimals)),
  /** A whole number, 0 or more. */
  formatNonNegative: (text: string) => withoutLeadingZero(text.replace(/\D/g, '')),
  /** A whole number, 1 or more. */
  formatInt: (text: string) => text.replace(/^0|\D/g, ''),

  deepClone
}

/** Copies lists and records at every depth. Other objects, such as dates, lose their content. */
export function deepClone<T>(source: T): T {
  if (!source) throw new Error('error arguments')
  const copied = (value: unknown): unknown => {
    if (typeof value !== 'object' || value === null) return value
    if (Array.isArray(value)) return value.map(copied)
    return Object.fromEntries(Object.entries(value).map(([name, item]) => [name, copied(item)]))
  }
  return copied(source) as T
}
