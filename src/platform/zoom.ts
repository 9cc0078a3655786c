/** Whether the user has zoomed in. Their fingers then move the page, and must not trigger any gesture. */
export const isZoomed = (): boolean => (window.visualViewport?.scale ?? 1) > 1
