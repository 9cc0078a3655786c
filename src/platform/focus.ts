import { nextTick, type ObjectDirective } from 'vue'
import { moveFocus } from './moveFocus'

/** Takes the focus out of a text field. Some phones leave it there when a button is tapped, but some fields only save on blur. */
export function leaveField(): void {
  const { activeElement } = document
  if (activeElement instanceof HTMLElement && activeElement.matches('input, textarea')) activeElement.blur()
}

/*
 * When the focused element disappears, such as a deleted row, browsers move the focus to the start of the page.
 * This moves it to a neighbouring control instead, for people who use a keyboard or a screen reader.
 */

interface Place { control: Element | null }
/** The control that was used last. It may never have had the focus: some phones don't focus a tapped button. */
const current: Place = { control: null }
/** For each page or dialog that came to the front: the control that was used before. */
const previous = new Map<HTMLElement, Place>()

const CONTROLS = 'a[href], button, input, textarea, [tabindex]'
for (const event of ['focusin', 'click']) {
  // Ignore clicks made by code, such as the one that opens a file chooser.
  window.addEventListener(event, ({ target, isTrusted }) => void (isTrusted && target instanceof Element && (current.control = target.closest(CONTROLS))), { capture: true })
}

function restoreFocus(): void {
  if (!document.activeElement || document.activeElement === document.body) moveFocus(current.control)
}

/** The first heading or control after the removed elements, otherwise the last one before them. */
function neighbour(parent: Element, previousSibling: Node | null): Element | null {
  const start = previousSibling?.isConnected ? previousSibling : parent
  const isAfter = (element: Element) => {
    const position = start.compareDocumentPosition(element)
    return position & Node.DOCUMENT_POSITION_FOLLOWING && (start === parent || !(position & Node.DOCUMENT_POSITION_CONTAINED_BY))
  }
  const around = parent.closest('main, footer, [role=dialog]')
  const all = Array.from(around?.querySelectorAll(`h2, h3, ${CONTROLS}`) ?? [])
  const isUsable = (element: Element) => element.getClientRects().length > 0 && !element.matches(':disabled')
  const found = all.find(element => isAfter(element) && isUsable(element)) ?? all.reverse().find(isUsable) ?? around
  return found?.querySelector('button') ?? found
}

new MutationObserver(changes => {
  let isLost = false
  for (const { type, target, removedNodes, previousSibling } of changes) {
    // A control loses the focus while it is disabled, such as a button during a submit.
    if (type === 'attributes') isLost ||= target.contains(current.control)
    for (const place of removedNodes.length ? [current, ...previous.values()] : []) {
      if (place.control?.isConnected !== false || !Array.from(removedNodes).some(node => node.contains(place.control))) continue
      place.control = target.isConnected ? neighbour(target as Element, previousSibling) : target as Element
      isLost ||= place === current
    }
  }
  if (isLost) restoreFocus()
}).observe(document, { childList: true, subtree: true, attributeFilter: ['disabled', 'inert'] })

/**
 * Moves the focus into an element that comes to the front, such as a page or a dialog, and back when it closes.
 * Keyboards and screen readers then continue there.
 */
export const vFront: ObjectDirective<HTMLElement> = {
  // By `mounted`, the covered control may have lost the focus.
  beforeMount: element => void previous.set(element, { control: current.control }),
  mounted(element) {
    // A page can be reached with the keyboard, so that keys scroll it. Its focus ring only shows when the user returns to it.
    element.tabIndex = element.matches('main') ? 0 : -1
    element.style.outline = '0'
    element.addEventListener('blur', () => (element.style.outline = ''), { once: true })
    element.focus({ preventScroll: true })
  },
  async unmounted(element) {
    const { control } = previous.get(element)!
    previous.delete(element)
    // The title bar of a page and its buttons are outside the element, but close with it.
    const whole = element.parentElement ?? element
    for (const place of [current, ...previous.values()]) if (!place.control?.isConnected || whole.contains(place.control)) place.control = control
    // Wait until the page below is visible again.
    await nextTick()
    if (element.contains(document.activeElement)) (document.activeElement as HTMLElement).blur()
    restoreFocus()
  }
}
