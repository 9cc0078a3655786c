/** What moves when the user scrolls over the element: its page's content, or that of a sheet. */
export const scrollerOf = (element: Element): HTMLElement =>
  element.closest<HTMLElement>('.sheet__body, .page__body') ?? document.body
