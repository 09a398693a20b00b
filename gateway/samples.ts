/*
 * Turns a name listed in SAMPLE_FILES into a content type and a body, drawn afresh at each call.
 * drawSample rejects unknown names, settles the type by the ending and hands whatever is neither
 * film nor PDF to picture, which chooses a drawing by the start of the name. The drawings are SVG
 * text with the title from SAMPLE_FILES set into many of them. Those that need only a few shapes
 * are built here, the others come from ./posters.
 */
import encodeQR from 'qr'
import film from './film.mp4?inline'
import { pdf } from './pdf'
import { filmCover, guide, service, svg, tools } from './posters'
import { SAMPLE_FILES, type SampleFile } from './world/files'

/**
 * The files that exist from the start, drawn when they are asked for. Pictures are SVG whatever their name says:
 * browsers go by the type of the answer, the client by the name.
 */
export function drawSample(name: string): { type: string; body: string | Uint8Array<ArrayBuffer> } | undefined {
  // Own keys alone count, so a name like "constructor", which every object inherits, is not taken
  // for a sample. The casts to SampleFile further down rely on this check.
  if (!Object.hasOwn(SAMPLE_FILES, name)) return undefined
  // The inlined film is a data URL, so the base64 text begins after the comma. atob gives one
  // character for each byte, and the mapping turns these back into numbers. Every name that ends
  // in .mp4 gets this same film.
  if (name.endsWith('.mp4')) return { type: 'video/mp4', body: Uint8Array.from(atob(film.split(',')[1]!), (byte) => byte.charCodeAt(0)) }
  if (name.endsWith('.pdf')) return { type: 'application/pdf', body: pdf(SAMPLE_FILES[name as SampleFile], '样例文件，仅供演示') }
  return { type: 'image/svg+xml', body: picture(name as SampleFile) }
}

/**
 * The first test that fits decides, so a new name must not begin like one that is tested earlier.
 * A name that fits none of them becomes a sheet of paper with its title.
 */
function picture(name: SampleFile): string {
  const title = SAMPLE_FILES[name]
  // The first digit anywhere in the name, or 1 without one: "truck1.jpg" gives 1, and a name with
  // 12 in it would also give 1.
  const number = Number(/\d/.exec(name)?.[0] ?? 1)
  if (name === 'console.png') return encodeQR('uuid=console-1', 'svg')
  if (name.startsWith('seal')) return seal(title)
  // Names count from 1 and the list from 0. With three drawings in NEWS, the digit has to be 1, 2
  // or 3.
  if (name.startsWith('news')) return photo(NEWS[number - 1]!)
  if (name.startsWith('truck')) return photo(TRUCK)
  if (name.startsWith('id')) return card(title)
  if (name.startsWith('banner')) return scene(title, number)
  if (name.startsWith('guide')) return guide(title, number)
  if (name.startsWith('service')) return service(number)
  if (name === 'tools.png') return tools()
  if (name === 'film.jpg') return filmCover()
  return paper(title)
}

/**
 * The fourteen bars stand for lines of text, at y 180 to 700, well above the footer at 796. Their
 * widths repeat as 456, 396, 336 and 276, which gives a ragged right edge.
 */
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

/**
 * The star is drawn in offsets from its top point at 120,66, so changing that one point moves it
 * as a whole.
 */
const seal = (title: string) =>
  svg(
    240,
    240,
    `<g fill="none" stroke="#d9341a" stroke-width="6"><circle cx="120" cy="120" r="108"/></g>
    <path d="M120 66l13 40h42l-34 25 13 40-34-25-34 25 13-40-34-25h42z" fill="#d9341a"/>
    <text x="120" y="206" font-size="22" text-anchor="middle" fill="#d9341a">${title}</text>`,
  )

const GROUNDS = ['#1a69e2', '#08737a', '#6d52c9']

/**
 * Colours repeat after the third: number 4 gives (4 - 1) % 3 = 0, the first again. Numbers must
 * start at 1, since 0 would give the index -1 and no colour.
 */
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

const photo = (content: string) => svg(400, 300, content)

/**
 * x and y are the upper left corner. NEWS and TRUCK call this while the module loads, so it has to
 * be defined above them.
 */
const box = (x: number, y: number, color: string, width = 56, height = 34) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="3" fill="${color}"/>`

/**
 * The position in the list is the number in the file name. In the third drawing each column is
 * placed at 232 minus its height, so that all stand on one line: the last, 118 high, starts at y
 * 114.
 */
const NEWS = [
  // a ship under a crane
  `<rect width="400" height="300" fill="#cfe1fb"/><circle cx="310" cy="70" r="34" fill="#fff"/><rect y="200" width="400" height="100" fill="#7fadeb"/>
  <path d="M45 200V40M95 200V40M20 52h200M45 40l25-26 150 38" fill="none" stroke="#2d5f9e" stroke-width="9"/><path d="M185 52v52" stroke="#2d5f9e" stroke-width="4"/>
  ${box(157, 104, '#f5a04a')}${box(150, 184, '#2780fc')}${box(210, 184, '#e8735a')}${box(270, 184, '#3aa296')}${box(180, 146, '#3aa296')}${box(240, 146, '#2780fc')}
  <path d="M116 220h264l-34 56H146z" fill="#25446f"/>`,
  // a warehouse with its gate open
  `<rect width="400" height="300" fill="#e7edf5"/><rect y="254" width="400" height="46" fill="#c5cfde"/><rect x="40" y="110" width="320" height="144" fill="#fff"/>
  <path d="M10 118l190-82 190 82" fill="none" stroke="#4a74ab" stroke-width="16"/><rect x="78" y="142" width="244" height="112" fill="#5b84bb"/>
  ${box(96, 210, '#dea05a', 48, 44)}${box(148, 210, '#e9b677', 48, 44)}${box(122, 164, '#e9b677', 48, 44)}
  <path d="M236 242v-50h42l12 50zM296 180v66h26" fill="#f2994a" stroke="#25446f" stroke-width="5"/><circle cx="246" cy="252" r="11" fill="#25446f"/><circle cx="282" cy="252" r="11" fill="#25446f"/>`,
  // figures that rise
  `<rect width="400" height="300" fill="#e1f2ee"/><rect x="50" y="46" width="300" height="208" rx="12" fill="#fff"/>
  ${[30, 52, 42, 84, 118].map((height, column) => box(84 + column * 50, 232 - height, '#8ccabc', 30, height)).join('')}
  <path d="M96 176l50-20 46 14 52-48 62-38" fill="none" stroke="#08737a" stroke-width="7"/><circle cx="306" cy="84" r="11" fill="#08737a"/>`,
]

const TRUCK = `<rect width="400" height="300" fill="#dfe9f7"/><rect y="226" width="400" height="74" fill="#aeb9c9"/>${box(40, 96, '#fff', 214, 122)}
  <path d="M262 132h58l38 46v40h-96z" fill="#2780fc"/><path d="M280 146h34l22 30h-56z" fill="#d6e7ff"/>
  <g fill="#25446f"><circle cx="92" cy="226" r="24"/><circle cx="206" cy="226" r="24"/><circle cx="312" cy="226" r="24"/></g>`

/**
 * The first three lines are 260 wide and end at x 304, left of the portrait that begins at 370.
 * The one at y 264 lies below the portrait, which ends at 226, and may therefore be 380 wide.
 */
const card = (title: string) =>
  svg(
    540,
    340,
    `<rect width="540" height="340" rx="20" fill="#dce9fa"/><rect x="370" y="70" width="126" height="156" rx="8" fill="#fff"/>
    <circle cx="433" cy="128" r="28" fill="#9db8dc"/><path d="M388 214a45 45 0 0190 0z" fill="#9db8dc"/>
    <text x="44" y="64" font-size="28" fill="#1f2226">${title}</text><g fill="#a9c1e2">${[104, 144, 184, 264].map((y) => `<rect x="44" y="${y}" width="${y > 200 ? 380 : 260}" height="14" rx="7"/>`).join('')}</g>`,
  )
