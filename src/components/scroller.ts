/** What moves when the user scrolls over the element: its page's content, or that of a sheet. */
export function scrollerOf(element: Element): HTMLElement {
  let parent = element.parentElement!
  while (parent !== document.body && !/auto|scroll/.test(getComputedStyle(parent).overflowY)) parent = parent.parentElement!
  return parent
}
