import { todoApi } from '@/api/todoApi'
import {
  acceptanceFile,
  acceptancePapers,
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

/** The papers on which the buyer has decided are asked for as in the open todo; all other links name the file itself. */
const acceptanceFiles: LinkAnswer = (given, todo) =>
  (todo.code === 83 || todo.code === 84 ? acceptancePapers : acceptanceFile).acceptFileClickHtml?.(given, todo)

export default {
  /** Handled todos of every code, to read only. */
  needDefaultDetails: {
    links: {
      ...orderLinks(1),
      ...shipment,
      ...acceptanceRecords,
      acceptFileClickHtml: acceptanceFiles,
      contractClickHtml: (given, todo) => (otherFiles[todo.code] ?? contract)(given, todo),
    },
  },
} satisfies Record<string, TodoRow>
