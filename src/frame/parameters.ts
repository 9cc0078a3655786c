import { parsed } from '@/platform/http'
import type { Parameters } from '@/platform/pages'

/* How parameters reach the pages of mini-apps whose screens count on a form of their own. Elsewhere they arrive whole. */

const each = (change: (value: unknown) => unknown) => (parameters: Parameters): Parameters =>
  Object.fromEntries(Object.entries(parameters).map(([name, value]) => [name, change(value)]))

/** A record or list handed over as its JSON text arrives as the record or list. Other texts stay: an id of digits is no number. */
export const parsedRecords = each(value => (typeof value === 'string' && /^\s*[[{]/.test(value) ? parsed(value) : value))

/** Everything arrives as text, flags as "true" and "false"; a function that takes an answer back stays one. */
export const asTexts = each(value => {
  if (value === undefined || value === null || typeof value === 'function') return value
  return typeof value === 'object' ? JSON.stringify(value) : String(value)
})
