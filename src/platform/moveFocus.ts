/** Moves the focus to any element. For a text field it focuses the element around it, so that the keyboard doesn't open. */
export function moveFocus(element: Element | null | undefined): void {
  const place = element?.matches('input, textarea') ? element.parentElement : element
  if (!(place instanceof HTMLElement)) return
  if (place.tabIndex < 0) place.tabIndex = -1
  place.focus({ preventScroll: true })
}
