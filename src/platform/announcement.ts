import { ref } from 'vue'

/** The text that screen readers announce, from a status element that is always on the page. */
export const announcement = ref('')

/** In milliseconds. A loading indicator for a quick answer has gone by then and isn't announced. */
const DELAY = 200

let clearing: ReturnType<typeof setTimeout> | undefined

/**
 * Phones announce changes inside an element with role="status", but not a new element that already has its text, such as
 * a loading indicator or the hint in an empty list. This announces it once; later changes the phone announces itself.
 */
function announce(status: Element): void {
  const text = () => status.getAttribute('aria-label') || status.textContent!.trim()
  if (!text()) return
  status.setAttribute('aria-live', 'off')
  announcement.value = ''
  setTimeout(() => {
    status.removeAttribute('aria-live')
    if (!status.getClientRects().length) return
    announcement.value = text()
    // Otherwise, users who explore the page would still find the text.
    clearTimeout(clearing)
    clearing = setTimeout(() => (announcement.value = ''), 1000)
  }, DELAY)
}

new MutationObserver(changes => {
  for (const { addedNodes } of changes) {
    for (const node of addedNodes) {
      if (node instanceof Element) [node, ...node.querySelectorAll('[role=status]')].filter(element => element.matches('[role=status]')).forEach(announce)
    }
  }
}).observe(document, { childList: true, subtree: true })
