import { encode } from 'uqr'

/** Rows of dots; true means black. */
type Dots = boolean[][]

/** Draws a QR code as a photo. */
export const codePhoto = (text: string): Buffer => jpegOf(encode(text, { border: 4 }).data)

/** Digits and signs, 3 dots wide and 5 high: one number for each row. */
const glyphs: Record<string, string> = {
  '0': '75557', '1': '26227', '2': '71747', '3': '71717', '4': '55711', '5': '74717', '6': '74757', '7': '71111',
  '8': '75757', '9': '75717', '+': '02720', '-': '00700', '×': '05250', '=': '07070', '?': '71302'
}

/** Draws the text of a captcha, such as "3+8=?", as a photo. */
export function captchaPhoto(text: string): Buffer {
  const rows = Array.from({ length: 5 }, (_, row) => [...text].flatMap(sign => {
    const line = Number((glyphs[sign] ?? glyphs['?'])![row])
    return [false, ...[4, 2, 1].map(dot => (line & dot) > 0)]
  }))
  const empty = rows[0]!.map(() => false)
  return jpegOf([empty, ...rows, empty].map(row => [...row, false]))
}

/** Encodes a JPEG in which each dot fills one block of 8 × 8 pixels, so that a block only needs its brightness. */
function jpegOf(dots: Dots): Buffer {
  const part = (marker: number, ...bytes: number[]) => [0xff, marker, (bytes.length + 2) >> 8, (bytes.length + 2) & 255, ...bytes]
  const size = (blocks: number) => [(blocks * 8) >> 8, (blocks * 8) & 255]
  const head = [
    0xff, 0xd8,
    ...part(0xe0, ...Buffer.from('JFIF\0'), 1, 1, 0, 0, 1, 0, 1, 0, 0),
    ...part(0xdb, 0, ...Array<number>(64).fill(8)),
    ...part(0xc0, 8, ...size(dots.length), ...size(dots[0]!.length), 1, 1, 0x11, 0),
    // Huffman tables: twelve 4-bit codes for the brightness, and one bit for "end of block".
    ...part(0xc4, 0x00, 0, 0, 0, 12, ...Array<number>(12).fill(0), ...Array(12).keys()),
    ...part(0xc4, 0x10, 1, ...Array<number>(15).fill(0), 0),
    ...part(0xda, 1, 1, 0, 0, 63, 0)
  ]

  let bits = ''
  let before = 0
  for (const black of dots.flat()) {
    const brightness = black ? -112 : 120
    const step = brightness - before
    before = brightness
    const length = step ? Math.abs(step).toString(2).length : 0
    bits += length.toString(2).padStart(4, '0')
    if (step) bits += (step > 0 ? step : step + 2 ** length - 1).toString(2).padStart(length, '0')
    bits += '0'
  }
  const bytes = bits.match(/.{1,8}/g)!.map(byte => parseInt(byte.padEnd(8, '1'), 2))
  return Buffer.from([...head, ...bytes.flatMap(byte => (byte === 0xff ? [byte, 0] : [byte])), 0xff, 0xd9])
}
