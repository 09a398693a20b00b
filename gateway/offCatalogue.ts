import type { Context } from 'hono'
import { keepUpload } from './files'
import { parseSpreadsheet } from './spreadsheet'
import { AGREEMENTS } from './world/agreements'

/** What the client asks for without an endpoint function, with the names by which tests steer and find these calls. */
export const offCatalogue: Record<string, { call: string; answer: (context: Context) => unknown }> = {
  'POST /qvra-user/oss/upload': { call: 'upload', answer: keepUpload },
  // the newest version is the installed one
  'POST /qvra-project-server/app/appVersion/iterative': { call: 'version', answer: () => null },
  'GET /qvra-user/app/agreement/query/agreement/code': {
    call: 'agreement',
    answer: (context) => AGREEMENTS[context.req.query('code') ?? ''] ?? null,
  },
  'POST /qvra-work-server/mobile/todo/order/parse/deliver/excel': {
    call: 'spreadsheet',
    answer: parseSpreadsheet,
  },
}
