/** Fits the width of a page at the size below. */
const LONGEST_LINE = 30

/** One page of text, its first line as the title. Viewers bring the Chinese font along. */
export function pdf(title: string, ...paragraphs: string[]): string {
  const lines = paragraphs.flatMap((text) => text.match(new RegExp(`.{1,${LONGEST_LINE}}`, 'gu')) ?? [''])
  const content = `BT 72 740 Td ${show(title, 22)} 0 -24 Td ${lines.map((line) => `0 -26 Td ${show(line, 14)}`).join(' ')} ET`
  return assemble([
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /Latin 5 0 R /Han 6 0 R >> >> >>',
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
    '<< /Type /Font /Subtype /Type0 /BaseFont /STSong-Light /Encoding /UniGB-UCS2-H /DescendantFonts [7 0 R] >>',
    '<< /Type /Font /Subtype /CIDFontType0 /BaseFont /STSong-Light /FontDescriptor 8 0 R /DW 1000' +
      ' /CIDSystemInfo << /Registry (Adobe) /Ordering (GB1) /Supplement 2 >> >>',
    '<< /Type /FontDescriptor /FontName /STSong-Light /Flags 4 /FontBBox [-25 -254 1000 880] /ItalicAngle 0 /Ascent 880 /Descent -120 /CapHeight 880 /StemV 93 >>',
  ])
}

/**
 * A picture in PNG as a page of its own size. Its data go into the file as they are: a viewer leaves out the
 * transparency, which a page has no use for.
 */
export function pictureInPdf(png: Buffer): string {
  const [width, height] = [png.readUInt32BE(16), png.readUInt32BE(20)]
  const channels = png[25] === 6 ? 4 : 3
  const scale = Math.min(595 / width, LARGEST_PAGE / height)
  const [right, top] = [width * scale, height * scale]
  const data = pixelsOf(png)
  const content = `${right} 0 0 ${top} 0 0 cm /Picture Do`
  return assemble([
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${right} ${top}] /Contents 4 0 R /Resources << /XObject << /Picture 5 0 R >> >> >>`,
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    `<< /Type /XObject /Subtype /Image /Width ${width} /Height ${height} /BitsPerComponent 8 /Length ${data.length} /Filter /FlateDecode` +
      ` /ColorSpace ${channels === 4 ? '[/DeviceN [/R /G /B /A] /DeviceRGB 6 0 R]' : '/DeviceRGB'}` +
      ` /DecodeParms << /Predictor 15 /Colors ${channels} /BitsPerComponent 8 /Columns ${width} >> >>\nstream\n${data}\nendstream`,
    '<< /FunctionType 4 /Domain [0 1 0 1 0 1 0 1] /Range [0 1 0 1 0 1] /Length 5 >>\nstream\n{pop}\nendstream',
  ])
}

const LARGEST_PAGE = 14_400

/** What lies in the data pieces of the picture: for each piece its length, its name, its content and a checksum. */
function pixelsOf(png: Buffer): string {
  let pixels = ''
  for (let place = 8; place < png.length; place += png.readUInt32BE(place) + 12) {
    const end = place + 8 + png.readUInt32BE(place)
    if (png.toString('latin1', place + 4, place + 8) === 'IDAT') pixels += png.toString('latin1', place + 8, end)
  }
  return pixels
}

function assemble(objects: string[]): string {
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
