import { orderApi } from '@/api/orderApi'
import type { InvoiceTitleDto } from '@/records'
import { refused, type Refusal } from '@/request/refusal'

/** The title under which the company is invoiced unless it says otherwise; empty when it has none yet. */
export async function readDefaultTitle(): Promise<Partial<InvoiceTitleDto> | Refusal> {
  const title = await orderApi.invoiceInfoDetailDefault()
  if (!refused(title) || title.reason !== 'refused') return title
  // some gateways refuse when the company has no default title: then the list of all its titles is empty, too
  const titles = await orderApi.invoiceInfoList()
  return refused(titles) || titles.length ? title : {}
}
