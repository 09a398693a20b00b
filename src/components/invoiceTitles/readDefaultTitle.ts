import { orderApi } from '@/api/orderApi'
import type { InvoiceTitleDto } from '@/records'
import { refused, type Refusal } from '@/request/refusal'

/** The title under which the company is invoiced unless it says otherwise; empty when it has none yet. */
export async function readDefaultTitle(): Promise<Partial<InvoiceTitleDto> | Refusal> {
  const title = await orderApi.invoiceInfoDetailDefault()
  if (!refused(title) || title.reason !== 'refused') return title
  // a gateway may refuse to say that there is none, which the list of all titles tells from a failure
  const titles = await orderApi.invoiceInfoList()
  return refused(titles) || titles.length ? title : {}
}
