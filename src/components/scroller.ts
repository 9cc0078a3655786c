/** Returns the scroll container of an element: the content of its page or sheet. */
export const scrollerOf = (element: Element): HTMLElement =>
  element.closest<HTMLElement>('.sheet__body, .page__body') ?? document.body
