/** The text after the last `mark`. */
const textAfter = (text: string, mark: string) => text.slice(text.lastIndexOf(mark) + mark.length)

/**
 * Returns the device code in a scanned QR code, or false if it is not a device's. QR codes of the former maker contain it
 * as a parameter or at the end of the path, where it may be empty. Everything after a parameter's name is part of the code.
 */
export function strUrl(text: string): string | false {
  if (text.includes('quorro')) {
    return text.includes('id=') ? textAfter(text, 'id=') : text.split('?')[0]!.split('/').at(-1)!
  }
  return text.includes('pqcode=') && textAfter(text, 'pqcode=')
}
