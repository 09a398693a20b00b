/*
 * Draws the platform's pictures as SVG text, with no image files and no state. The icons are
 * imported as source text through ?raw, and icon replaces their outer tag so that they can be
 * nested at a chosen place, size and colour. The exported functions put shapes, icons and text
 * together and wrap them with svg, which sets the size and the matching viewBox. Later elements
 * cover earlier ones, so backgrounds come first.
 */
import cart from '@tabler/icons/outline/shopping-cart.svg?raw'
import signature from '@tabler/icons/outline/signature.svg?raw'
import truck from '@tabler/icons/outline/truck-delivery.svg?raw'
import receipt from '@tabler/icons/outline/receipt.svg?raw'
import calculator from '@tabler/icons/outline/calculator.svg?raw'
import scan from '@tabler/icons/outline/scan.svg?raw'
import search from '@tabler/icons/outline/file-search.svg?raw'
import calendar from '@tabler/icons/outline/calendar-due.svg?raw'

// Pictures with which the platform presents itself.

export const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" font-family="sans-serif">${content}</svg>`

/** An outline icon, placed in a larger picture. */
const icon = (source: string, x: number, y: number, size: number, color: string) =>
  source
    .replace(/<!--.*?-->/s, '')
    .replace(
      /<svg[^>]*>/,
      `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 24 24" fill="none" stroke="${color}" stroke-width="1.6">`,
    )

/**
 * The position in this list is the number by which service is called, so new entries belong at the
 * end.
 */
const services = [
  { source: cart, color: '#1a69e2', ground: '#edf4ff' },
  { source: signature, color: '#1a69e2', ground: '#edf4ff' },
  { source: truck, color: '#08737a', ground: '#e4f6f6' },
  { source: receipt, color: '#6d52c9', ground: '#f1eefc' },
]

/**
 * Numbers count from 1 to 4: service(3) draws the truck, at index 2. The exclamation mark only
 * quiets the type check, and a number outside the range throws while the fields are taken out.
 */
export function service(number: number): string {
  const { source, color, ground } = services[number - 1]!
  // The icon sits in the middle of the tile: 28 + 64 + 28 = 120.
  return svg(120, 120, `<rect width="120" height="120" rx="28" fill="${ground}"/>${icon(source, 28, 28, 64, color)}`)
}

export const tools = () =>
  svg(
    750,
    330,
    `<rect width="750" height="330" fill="#1a69e2"/><circle cx="690" cy="20" r="190" fill="#fff" opacity=".08"/><circle cx="60" cy="330" r="150" fill="#fff" opacity=".08"/>
    <text x="375" y="84" font-size="36" font-weight="600" text-anchor="middle" fill="#fff">随手可用的小工具</text>` +
      (
        [
          [calculator, '税额计算'],
          [scan, '扫码收货'],
          [search, '发票查验'],
          [calendar, '账期提醒'],
        ] as const
      )
        .map(([source, name], index) => {
          // The middle of a column: 105, 285, 465 and 645, which leaves 105 at either edge of the
          // 750. Tile and icon start half their width to the left of it, at 52 and 30, and the
          // text is anchored on it.
          const x = 105 + index * 180
          return `<rect x="${x - 52}" y="126" width="104" height="104" rx="26" fill="#fff"/>${icon(source, x - 30, 148, 60, '#1a69e2')}<text x="${x}" y="276" font-size="25" text-anchor="middle" fill="#fff">${name}</text>`
        })
        .join(''),
  )

/** First frame of the film. */
export const filmCover = () =>
  svg(
    800,
    480,
    `<rect width="800" height="480" fill="#1a69e2"/><circle cx="700" cy="60" r="220" fill="#fff" opacity=".07"/><circle cx="90" cy="470" r="170" fill="#fff" opacity=".07"/>
    <text x="400" y="400" font-size="38" font-weight="600" text-anchor="middle" fill="#fff">订单 · 收货 · 开票</text>`,
  )

/**
 * Chosen by position like the services, here with numbers from 1 to 3.
 */
const guides = [
  { source: cart, text: '询价、下单、审批，一步接一步', color: '#1a69e2', ground: '#edf4ff' },
  { source: truck, text: '货到哪里，随时看得见', color: '#08737a', ground: '#e4f6f6' },
  { source: receipt, text: '发票与货款，同一张单上对清', color: '#6d52c9', ground: '#f1eefc' },
]

export function guide(title: string, number: number): string {
  const { source, text, color, ground } = guides[number - 1]!
  // Three rows start at 470, 562 and 654. With a height of 72 they leave gaps of 20, and the last
  // ends at 726, inside the frame that reaches down to 790. The upper bar shrinks from 190 to 122
  // while the lower one grows from 130 to 170, so the rows look like different texts.
  const lines = [0, 1, 2].map(
    (line) =>
      `<rect x="215" y="${470 + line * 92}" width="320" height="72" rx="14" fill="${ground}"/><circle cx="255" cy="${506 + line * 92}" r="17" fill="${color}"/>
      <rect x="290" y="${492 + line * 92}" width="${190 - line * 34}" height="10" rx="5" fill="${color}" opacity=".5"/><rect x="290" y="${512 + line * 92}" width="${130 + line * 20}" height="8" rx="4" fill="${color}" opacity=".25"/>`,
  )
  // Painted from back to front: the round ground, the frame of the device, the coloured card with
  // its icon, then the rows. The icon is centred on the card, as 315 + 60 = 375 and 265 + 60 =
  // 325.
  return svg(
    750,
    1060,
    `<rect width="750" height="1060" fill="#fff"/><circle cx="375" cy="470" r="330" fill="${ground}"/>
    <rect x="175" y="140" width="400" height="650" rx="44" fill="#fff" stroke="${color}" stroke-width="7"/><rect x="325" y="166" width="100" height="12" rx="6" fill="${color}" opacity=".3"/>
    <rect x="215" y="220" width="320" height="210" rx="20" fill="${color}"/>${icon(source, 315, 265, 120, '#fff')}${lines.join('')}
    <text x="375" y="900" font-size="46" font-weight="600" text-anchor="middle" fill="#1f2226">${title}</text>
    <text x="375" y="964" font-size="30" text-anchor="middle" fill="#50545b">${text}</text>`,
  )
}
