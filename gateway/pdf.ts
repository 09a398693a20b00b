/** Fits the width of a page at the size below. */
const LONGEST_LINE = 30

/** One page of text, its first line as the title. Viewers bring the Chinese font along. */
export function pdf(title: string, ...paragraphs: string[]): string {
  const lines = paragraphs.flatMap((text) => text.match(new RegExp(`.{1,${LONGEST_LINE}}`, 'gu')) ?? [''])
  const content = `BT 72 740 Td ${show(title, 22)} 0 -24 Td ${lines.map((line) => `0 -26 Td ${show(line, 14)}`).join(' ')} ET`
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /Latin 5 0 R /Han 6 0 R >> >> >>',
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
    '<< /Type /Font /Subtype /Type0 /BaseFont /STSong-Light /Encoding /UniGB-UCS2-H /DescendantFonts [7 0 R] >>',
    '<< /Type /Font /Subtype /CIDFontType0 /BaseFont /STSong-Light /FontDescriptor 8 0 R /DW 1000' +
      ' /CIDSystemInfo << /Registry (Adobe) /Ordering (GB1) /Supplement 2 >> >>',
    '<< /Type /FontDescriptor /FontName /STSong-Light /Flags 4 /FontBBox [-25 -254 1000 880] /ItalicAngle 0 /Ascent 880 /Descent -120 /CapHeight 880 /StemV 93 >>',
  ]
  let file = '%PDF-1.4\n'
  const offsets = objects.map((object, index) => {
    const offset = file.length
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
    return String(offset).padStart(10, '0')
  })
  const table = offsets.map((offset) => `${offset} 00000 n \n`).join('')
  const size = objects.length + 1
  return `${file}xref\n0 ${size}\n0000000000 65535 f \n${table}trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`
}

/** Draws a line piece by piece, each in the font that has its letters. */
const show = (line: string, size: number) =>
  (line.match(/[ -~]+|[^ -~]+/g) ?? [])
    .map((piece) =>
      /^[ -~]/.test(piece) ? `/Latin ${size} Tf (${piece.replace(/[()\\]/g, '\\$&')}) Tj` : `/Han ${size} Tf <${hex(piece)}> Tj`,
    )
    .join(' ')

const hex = (text: string) =>
  text
    .split('')
    .map((letter) => letter.charCodeAt(0).toString(16).padStart(4, '0'))
    .join('')
