import { host } from './host'
import { isPinched } from './pinch'
import { closeFront, pause, resume, topPage, userBack } from './pages'

let choosing = 0

/** Runs something that covers the web view without leaving the page, such as a file chooser. */
export async function withoutLeaving<T>(action: () => Promise<T>): Promise<T> {
  choosing++
  try {
    return await action()
  } finally {
    // The browser reports its return only after the chooser has answered.
    setTimeout(() => choosing--, 500)
  }
}

/** How many steps back may come before the first of them is heard. */
const SPARE = 3

/** Lays entries into the history from which the phone can step back without leaving. */
function refillHistory(left: number): void {
  for (let entry = left + 1; entry <= SPARE; entry++) window.history.pushState(entry, '')
}

/**
 * Follows the phone: its back key and the browser's back arrive as steps in the history, for which spare entries
 * always lie ready; the edge swipe and the foreground are events.
 */
export function followSurroundings(): void {
  let swiped = -Infinity
  refillHistory(0)
  window.addEventListener('popstate', event => {
    refillHistory(Number(event.state))
    // Some browsers take an edge swipe as a step back themselves, right after it.
    if (event.timeStamp - swiped > 600) void userBack('system')
  })

  // Some keyboards send a step back along with it, unless it has been of use here.
  window.addEventListener('keydown', event => {
    if (event.key === 'Escape' && !event.isComposing && closeFront()) event.preventDefault()
  })

  document.addEventListener('visibilitychange', () => {
    if (choosing) return
    if (document.visibilityState === 'hidden') pause()
    else resume()
  })

  let start: Touch | null = null
  document.addEventListener('touchstart', event => {
    const touch = event.touches[0]!
    start = event.touches.length === 1 && !isPinched() && touch.clientX < 20 && topPage.value?.settings.swipeBack !== false ? touch : null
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

/** Keeps the screen upright or on its side, where the host can. */
export const holdScreen = (orientation: 'portrait' | 'landscape' = 'portrait'): void =>
  void host().lockOrientation?.(orientation).catch(() => {})
