import { nextTick, type ObjectDirective } from 'vue'
import { standAt } from './standAt'

/** Ends the typing: some phones leave the focus in a field when a button is tapped, and fields may take their text when they are left. */
export function leaveField(): void {
  const { activeElement } = document
  if (activeElement instanceof HTMLElement && activeElement.matches('input, textarea')) activeElement.blur()
}

/*
 * Who uses the keys, or hears the screen, always stands somewhere. When that goes, as a deleted row does, the browser sets
 * the user back to the start of the page. Here he goes on beside it.
 */

interface Place { at: Element | null }
/** What was used last. Some phones give the focus to no button that is tapped. */
const here: Place = { at: null }
/** Where the user was before something came to the front. */
const before = new Map<HTMLElement, Place>()

const CONTROLS = 'a[href], button, input, textarea, [tabindex]'
for (const event of ['focusin', 'click']) {
  // A file chooser is opened by a click of the program's own.
  window.addEventListener(event, ({ target, isTrusted }) => void (isTrusted && target instanceof Element && (here.at = target.closest(CONTROLS))), { capture: true })
}

function standHere(): void {
  if (!document.activeElement || document.activeElement === document.body) standAt(here.at)
}

/** The first heading or control behind the place from which something has gone, else the last one before it. */
function beside(target: Element, last: Node | null): Element | null {
  const start = last?.isConnected ? last : target
  const isBehind = (element: Element) => {
    const position = start.compareDocumentPosition(element)
    return position & Node.DOCUMENT_POSITION_FOLLOWING && (start === target || !(position & Node.DOCUMENT_POSITION_CONTAINED_BY))
  }
  const around = target.closest('main, footer, [role=dialog]')
  const all = Array.from(around?.querySelectorAll(`h2, h3, ${CONTROLS}`) ?? [])
  const isThere = (element: Element) => element.getClientRects().length > 0 && !element.matches(':disabled')
  const found = all.find(element => isBehind(element) && isThere(element)) ?? all.reverse().find(isThere) ?? around
  return found?.querySelector('button') ?? found
}

new MutationObserver(changes => {
  let isFreed = false
  for (const { type, target, removedNodes, previousSibling } of changes) {
    // What he stood on was closed to him for a while, such as a button that was sending.
    if (type === 'attributes') isFreed ||= target.contains(here.at)
    for (const place of removedNodes.length ? [here, ...before.values()] : []) {
      if (place.at?.isConnected !== false || !Array.from(removedNodes).some(node => node.contains(place.at))) continue
      place.at = target.isConnected ? beside(target as Element, previousSibling) : target as Element
      isFreed ||= place === here
    }
  }
  if (isFreed) standHere()
}).observe(document, { childList: true, subtree: true, attributeFilter: ['disabled', 'inert'] })

/**
 * For what comes to the front, such as a page or a question: it takes the focus, so that who hears the screen or uses
 * its keys is led into it, and then back to where he was.
 */
export const vFront: ObjectDirective<HTMLElement> = {
  // What it covers may have lost the focus by the time it stands there.
  beforeMount: element => void before.set(element, { at: here.at }),
  mounted(element) {
    // Keys scroll a page, also where it has no button. It has a ring only for who comes back to it by them.
    element.tabIndex = element.matches('main') ? 0 : -1
    element.style.outline = '0'
    element.addEventListener('blur', () => (element.style.outline = ''), { once: true })
    element.focus({ preventScroll: true })
  },
  async unmounted(element) {
    const { at } = before.get(element)!
    before.delete(element)
    // The bar of a page, and its buttons, stand around it.
    const whole = element.parentElement ?? element
    for (const place of [here, ...before.values()]) if (!place.at?.isConnected || whole.contains(place.at)) place.at = at
    // The page below must show again first.
    await nextTick()
    if (element.contains(document.activeElement)) (document.activeElement as HTMLElement).blur()
    standHere()
  }
}
