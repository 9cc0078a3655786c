import { getDateStr } from '@/common/utils/dates'

/**
 * The launch text comes from the address, or else from the sample user. A text that is set later is kept for this
 * address, so that a reload uses it again.
 */
const KEY = 'simulator/launchText'
const address = location.pathname + location.search

interface Kept {
  address: string
  text?: string
}

function first(): string | undefined {
  const kept: Kept | null = JSON.parse(sessionStorage.getItem(KEY) ?? 'null')
  if (kept?.address === address) return kept.text
  const given = new URLSearchParams(location.search).get('launch')
  // An empty parameter starts the mini-app without a launch text.
  return withBoarding(given === null ? window.phoneSettings.launchText : given || undefined)
}

/** The train master's boarding record. Empty once it has been cleared. */
const BOARDING = 'simulator/boarding'

/** Returns no fields if the text is not a JSON record. */
function fieldsOf(text: string | undefined): Record<string, unknown> {
  try {
    return { ...JSON.parse(text ?? '') }
  } catch {
    return {}
  }
}

function withBoarding(text: string | undefined): string | undefined {
  const record = sessionStorage.getItem(BOARDING)
  const { board: _, ...fields } = fieldsOf(text)
  if (record === null || !Object.keys(fields).length) return text
  return JSON.stringify(record ? { ...fields, board: JSON.parse(record) } : fields)
}

/** A boarding ends with the day of its train, even while a mini-app is open. */
function withoutFormerBoarding(text: string | undefined): string | undefined {
  const { board, ...fields } = fieldsOf(text)
  const { transportTrainDate } = fieldsOf(typeof board === 'string' ? board : JSON.stringify(board))
  return transportTrainDate && String(transportTrainDate) < getDateStr() ? JSON.stringify(fields) : text
}

let current = first()

export const launchText = {
  get: () => withoutFormerBoarding(current),
  set(text: string | undefined) {
    current = text
    sessionStorage.setItem(KEY, JSON.stringify({ address, text } satisfies Kept))
  }
}

/** The staff app stores the boarding record with its owner's id, and adds it to every later launch text. */
export function keepBoarding(record: string): void {
  const userId = window.phoneSettings.userIds[String(fieldsOf(current).token)]
  sessionStorage.setItem(BOARDING, record && JSON.stringify({ userId, ...JSON.parse(record) }))
  launchText.set(withBoarding(current))
}
