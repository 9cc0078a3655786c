/** The end of a text behind the last of these marks. */
const behind = (text: string, mark: string) => text.slice(text.lastIndexOf(mark) + mark.length)

/**
 * The code of the device on which a QR code sticks; false for a code of something else. Codes of the former maker carry
 * theirs as a parameter or as the end of the path, which may be missing. Whatever follows belongs to it.
 */
export function strUrl(text: string): string | false {
  if (text.includes('quorro')) {
    return text.includes('id=') ? behind(text, 'id=') : text.split('?')[0]!.split('/').at(-1)!
  }
  return text.includes('pqcode=') && behind(text, 'pqcode=')
}
