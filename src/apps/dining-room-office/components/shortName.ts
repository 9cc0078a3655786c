/** Shortens a name for the title bar. The "..." at the end counts as two characters. */
export const shortName = (name: string, maxLength: number): string => (name.length > maxLength ? `${name.slice(0, maxLength - 2)}...` : name)
