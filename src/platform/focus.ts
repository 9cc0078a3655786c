import { nextTick, type ObjectDirective } from 'vue'

/** Ends the typing: some phones leave the focus in a field when a button is tapped, and fields may take their text when they are left. */
export function leaveField(): void {
  const { activeElement } = document
  if (activeElement instanceof HTMLElement && activeElement.matches('input, textarea')) activeElement.blur()
}

const before = new WeakMap<HTMLElement, Element | null>()

/**
 * For what comes to the front, such as a page or a question: it takes the focus, so that who hears the screen or uses
 * its keys is led into it, and then back to where he was. Not into a text field, which would raise the keyboard again.
 */
export const vFront: ObjectDirective<HTMLElement> = {
  // What it covers may have lost the focus by the time it stands there.
  beforeMount: element => void before.set(element, document.activeElement),
  mounted(element) {
    element.tabIndex = -1
    element.focus({ preventScroll: true })
  },
  async unmounted(element) {
    // The page below must show again first.
    await nextTick()
    const { activeElement } = document
    const isFree = !activeElement || activeElement === document.body || element.contains(activeElement)
    const left = before.get(element)
    if (isFree && left instanceof HTMLElement && !left.matches('input, textarea')) left.focus({ preventScroll: true })
  }
}
