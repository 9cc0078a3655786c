/** The second half of a double tap comes 100 to 450 ms after the first, within half a finger's width of it. */
const DOUBLE_TAP_TIME = 500
const DOUBLE_TAP_DISTANCE = 22
/** In milliseconds. Nobody can have reacted to something that appeared more recently. */
const REACTION_TIME = 250

/** Controls for which a quick second tap counts. In a text field, it selects a word. */
const QUICK = '[data-quick], textarea, input:not([type=file])'

interface Tap {
  x: number
  y: number
  at: number
  control: Element | null
  quick: Element | null
}
const tapOf = ({ clientX: x, clientY: y, timeStamp: at, target }: MouseEvent): Tap => {
  const element = target as Element
  return { x, y, at, control: element.closest('button, a, label') ?? element, quick: element.closest(QUICK) }
}
/** The first tap of a quick series. The following ones are still meant for what was there at that moment. */
let first: Tap = { x: 0, y: 0, at: -Infinity, control: null, quick: null }
/** The times of the last tap and of the last one that counted. */
let [lastTap, lastAccepted] = [-Infinity, -Infinity]
const isNear = ({ x, y }: Tap) => Math.abs(x - first.x) < DOUBLE_TAP_DISTANCE && Math.abs(y - first.y) < DOUBLE_TAP_DISTANCE

/** When an element was added, uncovered or enabled. This counts for everything in it too. */
const appeared = new WeakMap<Node, number>()
/** When an element last gained or lost a child. The other children may have moved then. */
const shifted = new WeakMap<Node, number>()

function isIntended(tap: Tap): boolean {
  const { at, control, quick } = tap
  if (at - lastAccepted < DOUBLE_TAP_TIME) {
    if (quick && quick === first.quick) return true
    if (isNear(tap)) return false
  }
  const isOther = isNear(tap) && control !== first.control
  if (isOther && at - lastTap < DOUBLE_TAP_TIME) return false
  for (let element: Element | null = control; element; element = element.parentElement) {
    if (at - appeared.get(element)! < REACTION_TIME || (isOther && at - shifted.get(element)! < REACTION_TIME)) return false
  }
  return true
}

function remember(tap: Tap, isAccepted: boolean): void {
  // If the first half of a double tap was ignored because the control had just appeared, ignore the second half too.
  if (!isNear(tap) || tap.at - lastTap >= DOUBLE_TAP_TIME) first = isAccepted || tap.quick ? tap : { ...tap, control: null }
  lastTap = tap.at
  if (isAccepted) lastAccepted = tap.at
}

let isIgnored = false
function filterTap(event: MouseEvent): void {
  // The click comes from a keyboard, a screen reader or code, not from a finger.
  if (!event.detail) return
  // The following `mouseup` and `click` belong to the same tap, and so does the second click that a label sends to its
  // field. Don't wait for them: there is no click if a field loses the focus and the tapped control moves away.
  if (event.type === 'mousedown') {
    const tap = tapOf(event)
    isIgnored = !isIntended(tap)
    if (event.isTrusted) remember(tap, !isIgnored)
  }
  if (isIgnored) {
    event.preventDefault()
    event.stopImmediatePropagation()
  }
}

/**
 * Makes a double tap count as one tap on every screen: ignores the second tap, and taps on something that has only just
 * appeared. Controls made for quick taps have the attribute `data-quick`, or are inside an element that has it.
 * Scrolling and swiping always work.
 */
export function ignoreDoubleTaps(): void {
  for (const type of ['mousedown', 'mouseup', 'click'] as const) window.addEventListener(type, filterTap, { capture: true })
  new MutationObserver(changes => {
    const now = performance.now()
    for (const { attributeName, target, addedNodes, removedNodes } of changes) {
      addedNodes.forEach(node => appeared.set(node, now))
      if (attributeName && !(target as Element).hasAttribute(attributeName)) appeared.set(target, now)
      // A changed text, such as a clock, doesn't move anything.
      if ([...addedNodes, ...removedNodes].some(node => node instanceof Element)) shifted.set(target, now)
    }
  }).observe(document.body, { childList: true, subtree: true, attributeFilter: ['inert', 'disabled'] })
}
