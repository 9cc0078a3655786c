/** People's second taps come 100 to 450 ms after the first, and within half a finger's breadth of it. */
const HURRY = 500
const NEAR = 22
/** Nobody can have seen, and meant, what has been there for less. */
const MOMENT = 250

/** Keys, plus and minus and the like say so themselves; in a text the second tap takes the word. */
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
/** Of several taps in a hurry the first: whoever goes on tapping still means what stood there then. */
let first: Tap = { x: 0, y: 0, at: -Infinity, control: null, quick: null }
/** When the latest tap came, and the latest that was heard. */
let [latest, heard] = [-Infinity, -Infinity]
const isNear = ({ x, y }: Tap) => Math.abs(x - first.x) < NEAR && Math.abs(y - first.y) < NEAR

/** When an element came, was uncovered or could be used again, and with it what is in it. */
const came = new WeakMap<Node, number>()
/** When anything came or went in an element last: what is left there may have moved. */
const shifted = new WeakMap<Node, number>()

function isMeant(tap: Tap): boolean {
  const { at, control, quick } = tap
  if (at - heard < HURRY) {
    if (quick && quick === first.quick) return true
    if (isNear(tap)) return false
  }
  const isOther = isNear(tap) && control !== first.control
  if (isOther && at - latest < HURRY) return false
  for (let element: Element | null = control; element; element = element.parentElement) {
    if (at - came.get(element)! < MOMENT || (isOther && at - shifted.get(element)! < MOMENT)) return false
  }
  return true
}

function remember(tap: Tap, isHeard: boolean): void {
  // What has not heard the first half of a double tap, since it had only just come, takes no second half either.
  if (!isNear(tap) || tap.at - latest >= HURRY) first = isHeard || tap.quick ? tap : { ...tap, control: null }
  latest = tap.at
  if (isHeard) heard = tap.at
}

let isDropped = false
function hear(event: MouseEvent): void {
  // Keys, screen readers and the program itself tap without a finger.
  if (!event.detail) return
  // The rest belongs to the same tap, also the second click by which a label reaches its field. It may never come: a
  // field that loses the focus can move what was tapped.
  if (event.type === 'mousedown') {
    const tap = tapOf(event)
    isDropped = !isMeant(tap)
    if (event.isTrusted) remember(tap, !isDropped)
  }
  if (isDropped) {
    event.preventDefault()
    event.stopImmediatePropagation()
  }
}

/**
 * Lets a double tap do what one tap does, on every screen: the second one does nothing, and what has just come under the
 * thumb takes none in its first moment. A control that is made for quick taps has the attribute `data-quick`, or stands
 * in an element that has it. Fingers that scroll or swipe are heard at any time.
 */
export function followTaps(): void {
  for (const type of ['mousedown', 'mouseup', 'click'] as const) window.addEventListener(type, hear, { capture: true })
  new MutationObserver(changes => {
    const now = performance.now()
    for (const { attributeName, target, addedNodes, removedNodes } of changes) {
      addedNodes.forEach(node => came.set(node, now))
      if (attributeName && !(target as Element).hasAttribute(attributeName)) came.set(target, now)
      // A text that changes, such as a clock's, moves nothing.
      if ([...addedNodes, ...removedNodes].some(node => node instanceof Element)) shifted.set(target, now)
    }
  }).observe(document.body, { childList: true, subtree: true, attributeFilter: ['inert', 'disabled'] })
}
