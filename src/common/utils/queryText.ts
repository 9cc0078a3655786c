import { getAfterDays, getAfterDays_y_m_d, getRecentlyStation, getTimes, getTimes_detail } from './lists'

/**
 * The pairs behind the first "?" of an address, such as the text of a scanned code.
 * Nothing is decoded: a caller that wants decoded values decodes the whole text first.
 */
export function urlParmasToObj(text: unknown): Record<string, string> {
  if (typeof text !== 'string' || text.indexOf('?') < 1) return {}
  const query = text.slice(text.indexOf('?') + 1)
  return Object.fromEntries([...query.matchAll(/([^&=]+)=([^&]*)/g)].map(([, name, value]) => [name, value]))
}

/** An address with its escapes decoded, but for those of the delimiters. */
export function decoded(text: string): string {
  try {
    return decodeURI(text)
  } catch {
    // A "%" that begins no escape.
    return text
  }
}

/** The pairs of a bare text without an address before them. */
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
