/** Draws a one-page PDF: the title above ruled lines, in the Song typeface, which every reader of Chinese documents has. */
export function drawDocument(title: string): Buffer {
  // UTF-16 with the high byte first, as the font's UCS2 encoding reads it: "A" becomes 0041
  // between the brackets. Hex also keeps the whole file ASCII, so string lengths can serve as byte
  // counts for the stream and the offsets.
  const unicode = (text: string) => `<${Buffer.from(text, 'utf16le').swap16().toString('hex')}>`
  const write = (text: string, size: number, x: number, y: number) => `BT /F ${size} Tf ${x} ${y} Td ${unicode(text)} Tj ET`
  const lines = Array.from({ length: 20 }, (_, index) => `72 ${640 - index * 28} m 523 ${640 - index * 28} l S`)
  const page = [write(title, 20, 72, 740), write('样例文件，仅供演示', 11, 72, 700), '0.8 G', ...lines].join('\n')
  // An object's number is its position here plus one, and references such as "4 0 R" rely on that,
  // so a new object belongs at the end.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F 5 0 R >> >> >>',
    `<< /Length ${page.length} >>\nstream\n${page}\nendstream`,
    '<< /Type /Font /Subtype /Type0 /BaseFont /STSong-Light /Encoding /UniGB-UCS2-H /DescendantFonts [6 0 R] >>',
    '<< /Type /Font /Subtype /CIDFontType0 /BaseFont /STSong-Light /CIDSystemInfo << /Registry (Adobe) /Ordering (GB1) /Supplement 2 >> /FontDescriptor 7 0 R /W [1 95 500] >>',
    '<< /Type /FontDescriptor /FontName /STSong-Light /Flags 6 /FontBBox [-25 -254 1000 880] /ItalicAngle 0 /Ascent 880 /Descent -120 /CapHeight 880 /StemV 93 >>'
  ]
  let file = '%PDF-1.4\n'
  const places = objects.map((object, index) => {
    const place = file.length
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
    // A cross-reference entry must take exactly 20 bytes, hence the padding and the space before
    // the line break. The first object's offset is 9, the length of the header line.
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  const start = file.length
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`
  return Buffer.from(`${file}trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`)
}
