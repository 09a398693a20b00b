import film from './film.mp4?inline'
import { SAMPLE_FILES, type SampleFile } from './world/files'

/**
 * The files that exist from the start, drawn when they are asked for. Pictures are SVG whatever their name says:
 * browsers go by the type of the answer, the client by the name.
 */
export function drawSample(name: string): { type: string; body: string | Uint8Array<ArrayBuffer> } | undefined {
  if (!Object.hasOwn(SAMPLE_FILES, name)) return undefined
  if (name.endsWith('.mp4')) return { type: 'video/mp4', body: Uint8Array.from(atob(film.split(',')[1]!), (byte) => byte.charCodeAt(0)) }
  if (name.endsWith('.pdf')) return { type: 'application/pdf', body: pdf(`Quvera sample: ${name}`) }
  return { type: 'image/svg+xml', body: picture(name as SampleFile) }
}

function picture(name: SampleFile): string {
  const title = SAMPLE_FILES[name]
  if (name.startsWith('seal')) return seal(title)
  if (/^(banner|guide|news|truck)/.test(name)) return scene(title, Number(/\d/.exec(name)?.[0] ?? 1))
  return paper(title)
}

const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" font-family="sans-serif">${content}</svg>`

const paper = (title: string) =>
  svg(
    600,
    848,
    `<rect width="600" height="848" fill="#fff"/><rect x="24" y="24" width="552" height="800" fill="none" stroke="#c9d3e0"/>
    <text x="300" y="110" font-size="36" text-anchor="middle" fill="#1f2226">${title}</text>` +
      Array.from(
        { length: 14 },
        (_, line) => `<rect x="72" y="${180 + line * 40}" width="${456 - (line % 4) * 60}" height="10" rx="5" fill="#dfe5ee"/>`,
      ).join('') +
      '<text x="300" y="796" font-size="18" text-anchor="middle" fill="#696d74">样例文件，仅供演示</text>',
  )

const seal = (title: string) =>
  svg(
    240,
    240,
    `<g fill="none" stroke="#d9341a" stroke-width="6"><circle cx="120" cy="120" r="108"/></g>
    <path d="M120 66l13 40h42l-34 25 13 40-34-25-34 25 13-40-34-25h42z" fill="#d9341a"/>
    <text x="120" y="206" font-size="22" text-anchor="middle" fill="#d9341a">${title}</text>`,
  )

const GROUNDS = ['#1a69e2', '#08737a', '#6d52c9']

const scene = (title: string, number: number) =>
  svg(
    702,
    240,
    `<rect width="702" height="240" fill="${GROUNDS[(number - 1) % GROUNDS.length]}"/>
    <circle cx="610" cy="40" r="150" fill="#fff" opacity=".08"/><circle cx="520" cy="230" r="110" fill="#fff" opacity=".08"/>
    <rect x="500" y="56" width="110" height="140" rx="10" fill="#fff"/>
    <g fill="#bcd3fa"><rect x="518" y="80" width="60" height="9" rx="4"/><rect x="518" y="102" width="74" height="9" rx="4"/><rect x="518" y="124" width="50" height="9" rx="4"/></g>
    <circle cx="608" cy="176" r="28" fill="#fdb14c"/><path d="M595 176l10 10 18-19" fill="none" stroke="#fff" stroke-width="7"/>
    <text x="40" y="130" font-size="40" font-weight="600" fill="#fff">${title}</text>`,
  )

/** One page with one line of text. */
function pdf(text: string): string {
  const content = `BT /F1 20 Tf 72 740 Td (${text}) Tj ET`
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ]
  let file = '%PDF-1.4\n'
  const offsets = objects.map((object, index) => {
    const offset = file.length
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
    return String(offset).padStart(10, '0')
  })
  const table = offsets.map((offset) => `${offset} 00000 n \n`).join('')
  return `${file}xref\n0 6\n0000000000 65535 f \n${table}trailer\n<< /Size 6 /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`
}
