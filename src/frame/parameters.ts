import { parsed } from '@/platform/http'
import type { Parameters } from '@/platform/pages'

/* Conversions of page parameters, for the `deliver` of mini-apps whose screens expect them in a certain form. */

const each = (change: (value: unknown) => unknown) => (parameters: Parameters): Parameters =>
  Object.fromEntries(Object.entries(parameters).map(([name, value]) => [name, change(value)]))

/** Parses JSON records and lists. Other texts stay as they are, because an id made of digits must not become a number. */
export const parsedRecords = each(value => (typeof value === 'string' && /^\s*[[{]/.test(value) ? parsed(value) : value))

/** Converts everything to text, also "true" and "false", but not the functions that pass an answer back. */
export const asTexts = each(value => {
  if (value === undefined || value === null || typeof value === 'function') return value
  return typeof value === 'object' ? JSON.stringify(value) : String(value)
})
