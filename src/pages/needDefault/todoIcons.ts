import building from '@tabler/icons/outline/building.svg?raw'
import cash from '@tabler/icons/outline/cash-banknote.svg?raw'
import cashReceived from '@tabler/icons/outline/cash-plus.svg?raw'
import checklist from '@tabler/icons/outline/checklist.svg?raw'
import order from '@tabler/icons/outline/clipboard-check.svg?raw'
import quantity from '@tabler/icons/outline/clipboard-list.svg?raw'
import coin from '@tabler/icons/outline/coin-yuan.svg?raw'
import contract from '@tabler/icons/outline/contract.svg?raw'
import invoice from '@tabler/icons/outline/file-invoice.svg?raw'
import other from '@tabler/icons/outline/file-description.svg?raw'
import edit from '@tabler/icons/outline/file-pencil.svg?raw'
import supplement from '@tabler/icons/outline/file-plus.svg?raw'
import fileUpload from '@tabler/icons/outline/file-upload.svg?raw'
import idCard from '@tabler/icons/outline/id.svg?raw'
import send from '@tabler/icons/outline/mail-forward.svg?raw'
import mapPin from '@tabler/icons/outline/map-pin-check.svg?raw'
import abnormal from '@tabler/icons/outline/message-exclamation.svg?raw'
import appeal from '@tabler/icons/outline/message-question.svg?raw'
import appealRefused from '@tabler/icons/outline/message-x.svg?raw'
import receive from '@tabler/icons/outline/package-import.svg?raw'
import photo from '@tabler/icons/outline/photo-up.svg?raw'
import receipt from '@tabler/icons/outline/receipt.svg?raw'
import writing from '@tabler/icons/outline/receipt-yuan.svg?raw'
import seal from '@tabler/icons/outline/rubber-stamp.svg?raw'
import signature from '@tabler/icons/outline/signature.svg?raw'
import flow from '@tabler/icons/outline/sitemap.svg?raw'
import handling from '@tabler/icons/outline/tool.svg?raw'
import ship from '@tabler/icons/outline/truck-delivery.svg?raw'
import logistics from '@tabler/icons/outline/truck-loading.svg?raw'
import member from '@tabler/icons/outline/user-plus.svg?raw'

export interface TodoIcon {
  /**
   * The markup of the icon itself, not a path to it, because the imports end in `?raw`.
   */
  svg: string
  /** Colour of the area that a todo belongs to. */
  area: 'order' | 'goods' | 'money' | 'account'
}

/**
 * The area stands in the row and not with the picture, since one picture can serve several areas:
 * `seal` is `order` for code 42 and `account` for code 4.
 */
type Icons = readonly (readonly [codes: readonly number[], svg: string, area: TodoIcon['area']])[]

/**
 * A code belongs in one row only. If it stood in two, the later row would win without an error, as
 * the map keeps the last entry for a key.
 */
const icons: Icons = [
  [[31, 32, 33, 37, 40, 41, 57, 60], order, 'order'],
  [[39, 54], edit, 'order'],
  [[34, 35, 36, 56], contract, 'order'],
  [[38], fileUpload, 'order'],
  [[42, 58, 61, 62, 63], seal, 'order'],
  [[64, 100], signature, 'order'],

  [[65], ship, 'goods'],
  [[66], receive, 'goods'],
  [[67], abnormal, 'goods'],
  [[68], logistics, 'goods'],
  [[69], appeal, 'goods'],
  [[70], photo, 'goods'],
  [[71], mapPin, 'goods'],
  [[72], appealRefused, 'goods'],
  [[81, 82], fileUpload, 'goods'],
  [[83, 84], checklist, 'goods'],
  [[85, 86, 93], supplement, 'goods'],
  [[87], quantity, 'goods'],
  [[88], abnormal, 'goods'],
  [[89], photo, 'goods'],
  [[90], appeal, 'goods'],
  [[91], handling, 'goods'],
  [[92], appealRefused, 'goods'],

  [[45, 48, 49, 50, 51, 52, 53], coin, 'money'],
  [[46, 59], cash, 'money'],
  [[47], cashReceived, 'money'],
  [[73, 96, 97], invoice, 'money'],
  [[74, 95, 98], writing, 'money'],
  [[75], send, 'money'],
  [[76, 77], receipt, 'money'],
  [[78], checklist, 'money'],
  [[79], photo, 'money'],
  [[80], flow, 'money'],

  [[1, 2, 3], flow, 'account'],
  [[4], seal, 'account'],
  [[5, 55], idCard, 'account'],
  [[6], building, 'account'],
  [[94], member, 'account'],
]

/** These codes have an icon among the todos, and the common one among approvals. */
const PLAIN_APPROVALS = [95, 96, 97, 98]

/**
 * One entry for each code, so the row `[[46, 59], cash, 'money']` becomes two keys with equal
 * values. `as const` keeps each entry a pair, which the types of `Map` need.
 */
const byCode = new Map(icons.flatMap(([codes, svg, area]) => codes.map((code) => [code, { svg, area }] as const)))

/** The icon of a todo's code. Codes without one share the last. */
export function todoIcon(code: number | string | undefined, isApproval = false): TodoIcon {
  const own = isApproval && PLAIN_APPROVALS.includes(Number(code)) ? undefined : byCode.get(Number(code))
  // The area falls back together with the picture, so approval 96 is shown in `account` and not in
  // `money`.
  return own ?? { svg: other, area: 'account' }
}
