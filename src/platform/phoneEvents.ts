import { isZoomed } from './zoom'
import { closeTopOverlay, pause, resume, topPage, userBack } from './pages'

let coverCount = 0

/** Runs an action that covers the web view, such as a file chooser. The page doesn't count as hidden meanwhile. */
export async function whileCovered<T>(action: () => Promise<T>): Promise<T> {
  coverCount++
  try {
    return await action()
  } finally {
    // The browser reports that the page is visible again only after the action has ended.
    setTimeout(() => coverCount--, 500)
  }
}

/** How often the user can go back before the first `popstate` event is handled. */
const SPARE_ENTRIES = 3

/** Adds history entries, so that the phone's back key doesn't leave the page. */
function refillHistory(left: number): void {
  for (let entry = left + 1; entry <= SPARE_ENTRIES; entry++) window.history.pushState(entry, '')
}

/**
 * Listens to the phone: back key, edge swipe, and changes between foreground and background.
 * The back key arrives as a step back in the history, which therefore always has spare entries.
 */
export function listenToPhone(): void {
  let swiped = -Infinity
  refillHistory(0)
  window.addEventListener('popstate', event => {
    refillHistory(Number(event.state))
    // After an edge swipe, some browsers also go back themselves.
    if (event.timeStamp - swiped > 600) void userBack('system')
  })

  // Some keyboards also go back on Escape, unless the event was prevented.
  window.addEventListener('keydown', event => {
    if (event.key === 'Escape' && !event.isComposing && closeTopOverlay()) event.preventDefault()
  })

  document.addEventListener('visibilitychange', () => {
    if (coverCount) return
    if (document.visibilityState === 'hidden') pause()
    else resume()
  })

  let start: Touch | null = null
  document.addEventListener('touchstart', event => {
    const touch = event.touches[0]!
    start = event.touches.length === 1 && !isZoomed() && touch.clientX < 20 && topPage.value?.swipeBack ? touch : null
  }, { passive: true })
  document.addEventListener('touchend', event => {
    const end = event.changedTouches[0]!
    if (start && end.clientX - start.clientX > 80 && Math.abs(end.clientY - start.clientY) < 60) {
      swiped = event.timeStamp
      void userBack('system')
    }
    start = null
  }, { passive: true })
}
