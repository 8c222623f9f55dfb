import { Buffer } from 'node:buffer'

/** A text in the encoding of the font below. */
const hex = (text: string) => `<${Buffer.from(text, 'utf16le').swap16().toString('hex')}>`

const write = (text: string, x: number, y: number, size: number) => `BT /F1 ${size} Tf ${x} ${y} Td ${hex(text)} Tj ET`

/** A PDF file with a title and ruled rows on A4. Its Chinese font isn't embedded, as every reader has one. */
export function pdf(title: string, rows: [name: string, value: string][]) {
  const lines = rows.map(([name, value], i) => {
    const y = 694 - i * 40
    return `${write(name, 60, y, 16)} ${write(value, 180, y, 16)} 50 ${y - 12} m 545 ${y - 12} l S`
  })
  // a long title is smaller, to fit the page
  const size = Math.min(22, 495 / title.length)
  const content = [
    write(title, 297 - (title.length * size) / 2, 760, size),
    '0.5 w 0.8 G 50 722 m 545 722 l S',
    ...lines,
  ].join('\n')
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Resources<</Font<</F1 5 0 R>>>>/Contents 4 0 R>>',
    `<</Length ${content.length}>>stream\n${content}\nendstream`,
    '<</Type/Font/Subtype/Type0/BaseFont/STSong-Light/Encoding/UniGB-UCS2-H/DescendantFonts[6 0 R]>>',
    `<</Type/Font/Subtype/CIDFontType0/BaseFont/STSong-Light/DW 1000/W[1 95 500]/FontDescriptor 7 0 R
/CIDSystemInfo<</Registry(Adobe)/Ordering(GB1)/Supplement 4>>>>`,
    `<</Type/FontDescriptor/FontName/STSong-Light/Flags 6/FontBBox[-25 -254 1000 880]/ItalicAngle 0
/Ascent 880/Descent -120/CapHeight 880/StemV 93>>`,
  ]
  let file = '%PDF-1.4\n'
  const places = objects.map((object, i) => {
    const place = file.length
    file += `${i + 1} 0 obj\n${object}\nendobj\n`
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`
  return Buffer.from(
    `${file}${table}trailer<</Size ${objects.length + 1}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF`,
    'latin1',
  )
}
