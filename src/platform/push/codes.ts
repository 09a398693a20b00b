import { storage } from '@/platform/storage'

/** The gateway's part of a push message. */
interface PushPayload {
  code?: number | string
  /** An address whose first value is the id of the record. */
  path?: string
  redirectUrl?: string
}

/** The address of the page that a push message leads to, or an empty text. */
export function messagePush(payload: unknown): string {
  const { code, path, redirectUrl } = readPayload(payload)
  const address = String(path ?? '')
  const id = address.slice(address.indexOf('=') + 1)
  const further = String(redirectUrl ?? '')
  switch (Number(code)) {
    case 1:
      return '/pages/worktable/approvalSetting?tabsCurrent=2'
    case 2:
      return '/pages/worktable/approvalSetting?tabsCurrent=0'
    case 4:
      return '/pages/worktable/approvalSetting?tabsCurrent=1'
    case 5:
      return '/pages/login/personalCertification'
    case 6:
      return `/pages/worktable/createCompany?companyId=${(storage.get('userDto') || {}).companyId ?? ''}`
    case 9:
      return id && `/pages/underWay/applyPayment?id=${id}&type=quick`
    case 10:
      if (further.includes('busOrderDetFast')) return id && `/pages/underWay/orderDetailsBusiness?id=${id}&type=quick`
      if (further.includes('fastPuchDet')) return id && `/pages/underWay/orderDetailsPurchase?id=${id}&type=quick`
      return ''
    case 14:
      return id && `/pages/businessCenter/uploadInvoice?id=${id}&type=1`
    case 23:
      return '/pages/worktable/inviteUser?isDone=true'
    case 25:
      return '/pages/purchaseCenter/invoiceInfo'
    default:
      return ''
  }
}

/** Some push services deliver the payload as JSON text. */
function readPayload(payload: unknown): PushPayload {
  try {
    return ((typeof payload === 'string' ? JSON.parse(payload) : payload) ?? {}) as PushPayload
  } catch {
    return {}
  }
}
