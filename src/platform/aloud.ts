import { ref } from 'vue'

/** What is read out to those who hear the screen, from one place that is always there. */
export const aloud = ref('')

/** A quick answer is gone by then. */
const SOON = 200

let end: ReturnType<typeof setTimeout> | undefined

/**
 * Phones read out what changes in an element of the role "status", but not one that arrives together with its text, such as
 * a busy sign, or what stands in place of an empty list. Each is read out from here once; later changes it tells itself.
 */
function read(status: Element): void {
  const text = () => status.getAttribute('aria-label') || status.textContent!.trim()
  if (!text()) return
  status.setAttribute('aria-live', 'off')
  aloud.value = ''
  setTimeout(() => {
    status.removeAttribute('aria-live')
    if (!status.getClientRects().length) return
    aloud.value = text()
    // Nobody should come upon it afterwards.
    clearTimeout(end)
    end = setTimeout(() => (aloud.value = ''), 1000)
  }, SOON)
}

new MutationObserver(changes => {
  for (const { addedNodes } of changes) {
    for (const node of addedNodes) {
      if (node instanceof Element) [node, ...node.querySelectorAll('[role=status]')].filter(element => element.matches('[role=status]')).forEach(read)
    }
  }
}).observe(document, { childList: true, subtree: true })
