/** Cuts a text to a maximum length, without half an emoji at the end, which services reject. */
export const cutText = (text: string, maxLength = Infinity): string => text.slice(0, maxLength).replace(/[\uD800-\uDBFF]$/, '')

/** The first character of a name, for a badge. Rare Chinese characters have a length of 2. */
export const firstCharacter = (text?: string | null): string => [...text ?? ''][0] ?? ''
