/*
 * Ties each kind of order to the calls that tell whether it waits for a decision and that send the
 * answer. A quick purchase asks the gateway by id, while the others read it from the order through
 * ofOrder. Passing and rejecting share one endpoint per kind, told apart by a flag or an operation
 * type.
 */
import { orderApi } from '@/api/orderApi'
import type { Id } from '@/records'
import type { Refusal } from '@/request/refusal'
import { ofOrder, type AskedOrder } from './order'

/** How a company passes or rejects an order that waits for it. */
export interface Decision {
  waits: (id: Id, order: AskedOrder) => Promise<boolean | Refusal>
  pass: (id: Id) => Promise<unknown>
  reject: (id: Id, reason: string) => Promise<unknown>
}

const CONFIRMED_BY_PLATFORM = 2
const TO_CONFIRM = 2

/**
 * Both have to be the number 2: an orderStatus of 3, or a missing saasStatus, gives false.
 */
const projectWaits = ofOrder(({ orderStatus, saasStatus }) => orderStatus === TO_CONFIRM && saasStatus === CONFIRMED_BY_PLATFORM)

// Each endpoint has its own keys for the order and the reason.

export const boughtQuick: Decision = {
  // Needs no order, so the second argument is left unused.
  waits: (id) => orderApi.getAppjurisdiction({ id }),
  pass: (id) => orderApi.approvePass({ orderId: id, isPass: true }),
  reject: (id, refuseReason) => orderApi.approvePass({ orderId: id, isPass: false, refuseReason }),
}

export const boughtTender: Decision = {
  waits: projectWaits,
  pass: (id) => orderApi.purTenderApprovePass({ id, operationType: 1 }),
  reject: (id, orderStatusRemark) => orderApi.purTenderApprovePass({ id, operationType: 2, orderStatusRemark }),
}

export const soldQuick: Decision = {
  waits: ofOrder(({ status }) => status === TO_CONFIRM),
  pass: (id) => orderApi.approvePassBin({ id, isPass: true }),
  reject: (id, refusedReason) => orderApi.approvePassBin({ id, isPass: false, refusedReason }),
}

export const soldSubcontract: Decision = {
  waits: projectWaits,
  pass: (id) => orderApi.binSubcontractApprovePass({ id, isConfirm: true }),
  reject: (id, rejected) => orderApi.binSubcontractApprovePass({ id, isConfirm: false, rejected }),
}
