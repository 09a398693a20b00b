import { open } from '@/platform/navigation'
import type { DefaultInfo } from '@/records'
import type { StackPath } from '@/routes'

interface TodoRoute {
  codes: readonly number[]
  /** Under `pages/needDefault/`; "*" stands for the code. */
  page: string
  /** The query key under which the page takes the todo. */
  key: 'item' | 'defaultInfo'
}

/** The pages of the todos' codes. Codes that are not listed have none. */
export const needDefaultRoutes: readonly TodoRoute[] = [
  { codes: [1, 3, 4, 5, 6, 55, 94], page: 'authDefault/needDefault*', key: 'item' },
  { codes: [100], page: 'otherDefault/needDefault100', key: 'defaultInfo' },
  {
    codes: [31, 32, 33, 34, 36, 37, 39, 40, 42, 45, 46, 47, 56, 57, 58, 60, 61, 62, 63, 64, 99],
    page: 'orderDefault/needDefault*',
    key: 'item',
  },
  { codes: [65, 66, 67, 68, 69, 70, 71, 72], page: 'receiptAndShipmentDefault/needDefault*', key: 'defaultInfo' },
  { codes: [73, 96, 97], page: 'invoiceDefault/needDefault73', key: 'defaultInfo' },
  { codes: [74, 95, 98], page: 'invoiceDefault/needDefault74', key: 'defaultInfo' },
  { codes: [75, 76, 77, 78, 79], page: 'invoiceDefault/needDefault*', key: 'defaultInfo' },
  { codes: [80], page: 'invoiceDefault/needDefault80', key: 'item' },
  { codes: [81, 82], page: 'acceptDefault/needDefault81And82', key: 'defaultInfo' },
  { codes: [83, 84], page: 'acceptDefault/needDefault83And84', key: 'defaultInfo' },
  { codes: [85, 86], page: 'acceptDefault/needDefault85And86', key: 'defaultInfo' },
  { codes: [88, 92], page: 'acceptDefault/needDefault88And92', key: 'defaultInfo' },
  { codes: [87, 89, 90, 91, 93], page: 'acceptDefault/needDefault*', key: 'defaultInfo' },
]

/** Opens the page of a waiting todo. Gives false for a code without a page. */
export function openTodo(todo: DefaultInfo): boolean {
  const route = needDefaultRoutes.find(({ codes }) => codes.includes(Number(todo.code)))
  if (!route) return false
  return open(`pages/needDefault/${route.page.replace('*', String(todo.code))}` as StackPath, { [route.key]: todo })
}

/** Shows a todo that has been handled, whatever its code. */
export const openHandledTodo = (todo: DefaultInfo) => open('pages/needDefault/needDefaultDetails', { item: todo })
