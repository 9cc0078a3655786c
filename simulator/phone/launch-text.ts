/**
 * The launch text comes from the address, else from the sample user. One set later is kept for this address,
 * so that a reload starts the mini-app with it.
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
  // An empty one in the address: started without a launch text.
  return given === null ? window.phoneSettings.launchText : given || undefined
}

let current = first()

export const launchText = {
  get: () => current,
  set(text: string | undefined) {
    current = text
    sessionStorage.setItem(KEY, JSON.stringify({ address, text } satisfies Kept))
  }
}

/** The staff app keeps the train master's boarding record and hands it back with every later start. */
export function keepBoarding(record: string): void {
  const { board: _, ...fields } = JSON.parse(current ?? '{}')
  launchText.set(JSON.stringify(record ? { ...fields, board: JSON.parse(record) } : fields))
}
