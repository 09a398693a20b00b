/*
 * Keeps the invoice titles of the caller's company in world.invoiceTitles. Lookups by id go
 * through find, which searches only what own lets through, so a title of another company is not
 * found. Whatever is written passes through checked first. The handlers also look after isDefault:
 * the first title gets it, and a deleted default hands it on.
 */
import type { InvoiceTitleDto } from '@/records'
import type { Call, Handlers } from '../call'
import { byId } from '../find'
import { refuse } from '../refuse'
import { newId } from '../world/ids'
import { registered } from '../world/invoiceTitles'

/** The titles under which a company is invoiced. */
export default {
  orderApi: {
    invoiceInfoList: (call) => own(call),
    invoiceInfoDetailById: (call) => find(call, call.query.invoiceTitleId),
    invoiceInfoDetailDefault(call) {
      const title = own(call).find(({ isDefault }) => isDefault)
      if (!title) throw refuse('请先添加开票信息')
      return title
    },
    // Looks the name up among all companies of the world, not among the saved titles, and saves
    // nothing.
    invoiceInfoDetail({ world, query }) {
      const company = world.companies.find(({ name }) => name === query.invoiceTitle?.trim())
      if (!company) throw refuse('没有找到该公司抬头')
      return registered(company)
    },
    addInvoiceInfo(call) {
      if (!call.company) throw refuse('您还没有加入企业')
      // Has to be read before the push, while the list is still empty for a first title.
      const isDefault = !own(call).length
      call.world.invoiceTitles.push({ ...checked(call), id: newId(call.world), companyId: call.company.id, isDefault })
      return null
    },
    editInvoiceInfo(call) {
      // Both arguments are worked out before anything is assigned, so a refusal leaves the title
      // as it was.
      Object.assign(find(call, call.body.id), checked(call))
      return null
    },
    deleteInvoiceInfo(call) {
      const title = find(call, call.query.id)
      call.world.invoiceTitles = call.world.invoiceTitles.filter((one) => one !== title)
      // own runs after the removal, so next cannot be the deleted title. From A (default), B and
      // C, deleting A makes B the default; deleting B changes no default.
      const [next] = own(call)
      if (title.isDefault && next) next.isDefault = true
      return null
    },
  },
} satisfies Handlers

const own = ({ world, company }: Call) => world.invoiceTitles.filter(({ companyId }) => companyId === company?.id)
const find = (call: Call, id: unknown) => byId(own(call), id, '开票信息')

/**
 * Picks the six fields by name, so a request cannot overwrite id, companyId or isDefault through
 * the body.
 */
function checked({ body }: Call): InvoiceTitleDto {
  const { invoiceName, taxNo, bankName, bankNo, invoiceAddress, invoicePhone } = body
  if (!invoiceName || !invoicePhone) throw refuse('请填写公司抬头和联系电话')
  return { invoiceName, taxNo, bankName, bankNo, invoiceAddress, invoicePhone }
}
