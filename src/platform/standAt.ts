/** Gives any element the focus. A text field would raise the keyboard: there it goes to what is around it. */
export function standAt(element: Element | null | undefined): void {
  const place = element?.matches('input, textarea') ? element.parentElement : element
  if (!(place instanceof HTMLElement)) return
  if (place.tabIndex < 0) place.tabIndex = -1
  place.focus({ preventScroll: true })
}
