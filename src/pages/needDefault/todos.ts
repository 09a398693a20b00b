import { todoApi } from '@/api/todoApi'
import {
  acceptanceFile,
  acceptanceRecords,
  storedFiles,
  idCardPictures,
  licenceOfCompany,
  licenceOfOrder,
  orderLinks,
  shipment,
  type LinkAnswer,
} from './links'
import type { TodoRow } from './todo'

const contract = storedFiles((id) => todoApi.needContractFileInfo({ id }), '')

/** The files of handled todos, where they are not the contract of an order. */
const otherFiles: Readonly<Record<number, LinkAnswer>> = {
  3: licenceOfOrder,
  4: licenceOfOrder,
  5: idCardPictures,
  55: idCardPictures,
  6: licenceOfCompany,
}

export default {
  /** Handled todos of every code, to read only. */
  needDefaultDetails: {
    links: {
      ...orderLinks(1),
      ...shipment,
      ...acceptanceRecords,
      ...acceptanceFile,
      contractClickHtml: (given, todo) => (otherFiles[todo.code] ?? contract)(given, todo),
    },
  },
} satisfies Record<string, TodoRow>
