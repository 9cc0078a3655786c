import { getAfterDays, getAfterDays_y_m_d, getRecentlyStation, getTimes, getTimes_detail } from './lists'

/**
 * The parameters after the first "?" of an address, such as the text of a scanned code.
 * The values are not decoded: decode the whole text first if you need that.
 */
export function urlParmasToObj(text: unknown): Record<string, string> {
  if (typeof text !== 'string' || text.indexOf('?') < 1) return {}
  const query = text.slice(text.indexOf('?') + 1)
  return Object.fromEntries([...query.matchAll(/([^&=]+)=([^&]*)/g)].map(([, name, value]) => [name, value]))
}

/** Decodes an address, except for escaped delimiters such as "&". */
export function decoded(text: string): string {
  try {
    return decodeURI(text)
  } catch {
    // The text contains a "%" that isn't part of an escape.
    return text
  }
}

/** The parameters of a text that has no address before them. */
export function paramsToObj(text: string): Record<string, string> {
  return Object.fromEntries([...text.matchAll(/([^=&\s]+)[=\s]*([^&\s]*)/g)].map(([, name, value]) => [name, value]))
}

export const tools = {
  urlParmasToObj,
  paramsToObj,
  getAfterDays,
  getAfterDays_y_m_d,
  getTimes,
  getTimes_detail,
  getRecentlyStation
}
