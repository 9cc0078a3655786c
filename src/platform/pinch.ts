/** The page was pinched larger: fingers move it about, and mean nothing else. */
export const isPinched = (): boolean => (window.visualViewport?.scale ?? 1) > 1
