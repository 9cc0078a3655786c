/** The first so many characters, but never half an emoji at the end, which no service takes. */
export const cutText = (text: string, most = Infinity): string => text.slice(0, most).replace(/[\uD800-\uDBFF]$/, '')
