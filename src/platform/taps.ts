/** In milliseconds and pixels: the second half of a double tap comes sooner and nearer than this. */
const DOUBLE_TAP_TIME = 500
const DOUBLE_TAP_DISTANCE = 22
/** In milliseconds. Nobody can have reacted to something that was drawn more recently. */
const REACTION_TIME = 250

/** Controls for which a quick second tap counts. In a text field, it selects a word. */
const QUICK = '[data-quick], textarea, input:not([type=file])'

/** Controls so close together that quick taps on two of them would look like a double tap. */
const DENSE = '[data-dense]'

/** The last tap that counted. */
let last = { x: 0, y: 0, at: -Infinity, quick: null as Element | null, dense: null as Element | null }
/** When an element was drawn or uncovered. This counts for everything in it too. */
const drawn = new WeakMap<Node, number>()
/** Call it when something else may have come under the finger. */
export const markDrawn = (element: Element): void => void drawn.set(element, performance.now())

function counts({ clientX: x, clientY: y, timeStamp: at, target, isTrusted }: MouseEvent): boolean {
  const quick = (target as Element).closest(QUICK)
  const dense = (target as Element).closest(DENSE)
  const isNeighbour = dense && last.dense && dense !== last.dense
  if (!quick || quick !== last.quick) {
    if (!isNeighbour && at - last.at < DOUBLE_TAP_TIME && Math.abs(x - last.x) < DOUBLE_TAP_DISTANCE && Math.abs(y - last.y) < DOUBLE_TAP_DISTANCE) return false
    for (let element = target as Element | null; element; element = element.parentElement) {
      if (at - drawn.get(element)! < REACTION_TIME) return false
    }
  }
  if (isTrusted) last = { x, y, at, quick, dense }
  return true
}

let isIgnored = false
function filterTap(event: MouseEvent): void {
  // The click comes from a keyboard, a screen reader or code, not from a finger.
  if (!event.detail) return
  // The following `mouseup` and `click` belong to the same tap, and so does the second click that a label sends to its
  // field. Don't wait for them: there is no click if a field loses the focus and the tapped control moves away.
  if (event.type === 'mousedown') isIgnored = !counts(event)
  if (isIgnored) {
    event.preventDefault()
    event.stopImmediatePropagation()
  }
}

/**
 * Makes a double tap count as one tap on every screen, and ignores taps on something that has only just been drawn. An
 * ignored tap doesn't delay the next one. Controls made for quick taps have the attribute `data-quick`, or are inside an
 * element that has it. Small controls side by side have `data-dense`, so that taps on two of them are two taps. Scrolling and
 * swiping always work.
 */
export function ignoreDoubleTaps(): void {
  for (const type of ['mousedown', 'mouseup', 'click'] as const) window.addEventListener(type, filterTap, { capture: true })
  new MutationObserver(changes => {
    const nodes = changes.flatMap(({ type, target, addedNodes }) => type === 'childList' ? [...addedNodes] : (target as HTMLElement).inert ? [] : target)
    // Until it is painted, the user sees and means what was there before. A slow phone takes up to a second for that.
    const mark = (at: number) => nodes.forEach(node => drawn.set(node, at))
    mark(Infinity)
    requestAnimationFrame(() => setTimeout(() => mark(performance.now())))
  }).observe(document.body, { childList: true, subtree: true, attributeFilter: ['inert'] })
}
