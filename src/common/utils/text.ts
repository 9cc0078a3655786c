/** The first so many characters, but never half an emoji at the end, which no service takes. */
export const cutText = (text: string, most = Infinity): string => text.slice(0, most).replace(/[\uD800-\uDBFF]$/, '')

/** The first sign of a name, for a badge. Rare Chinese characters are as long as two. */
export const firstSign = (text?: string | null): string => [...text ?? ''][0] ?? ''
