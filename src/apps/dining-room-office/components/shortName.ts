/** A name that leaves the title of its page room: a longer one ends in "...", which counts as two signs. */
export const shortName = (name: string, most: number): string => (name.length > most ? `${name.slice(0, most - 2)}...` : name)
