import type { Component } from 'vue'
import { address, amount, text } from '@/components/fields'
import type { InvoicePlan, InvoicePlanNode, PayPlan, PayPlanNode } from '@/records'
import { refused, type Refusal } from '@/request/refusal'
import type { AskedOrder, OrderDetails } from './order'
import type { OrderRecord } from './record'

/** What a panel holds. */
export interface Content {
  /** Each list is read or refused by itself. */
  lists: readonly (Records | Refusal)[]
  /** Shown below the records of every list. */
  total?: OrderRecord
  /** What the buttons of its records wait for could not be read. */
  lacksRight?: boolean
}

export type Records = readonly OrderRecord[]

/** One panel below an order: its title, and the call that gives its records. */
export interface PanelKind {
  /** An empty one hides the panel. */
  title: string | ((order: OrderDetails) => string)
  /** Its heading shows the number of records, not the state of the next one. */
  showsCount?: boolean
  /** Names of its lists. */
  tabs?: readonly string[]
  /** Its lists hold the panel's records before and after each change of the order. */
  versioned?: boolean
  load: (id: string, order: AskedOrder) => Promise<Content | Refusal>
  /** Shown below the records. */
  foot?: Component
}

type Draw<Row> = (row: Row, index: number) => OrderRecord

/** Draws what has been read; a refusal stays one. */
export const ifRead = <Answer, Drawn>(answer: Answer | Refusal, draw: (answer: Answer) => Drawn): Drawn | Refusal =>
  refused(answer) ? answer : draw(answer)

export const drawn = <Row>(rows: readonly Row[] | Refusal, draw: Draw<Row>) => ifRead(rows, (read) => read.map(draw))

export const list = <Row>(rows: readonly Row[] | Refusal, draw: Draw<Row>): Content => ({ lists: [drawn(rows, draw)] })

/** The list as first agreed, and one for each change of it. */
export const versions = <Row>(first: readonly Row[] = [], later: readonly (readonly Row[])[] = [], draw: Draw<Row>): Content => ({
  lists: [first, ...later].map((rows) => rows.map(draw)),
})

export const payments = (answer: Partial<PayPlan> | Refusal, draw: Draw<PayPlanNode>) =>
  ifRead(answer, (plan) => versions(plan.payProportionList, plan.changeAfterList, draw))

/** The invoices of a plan, with the sum that has been invoiced so far. */
export const invoices = (answer: Partial<InvoicePlan> | Refusal, draw: Draw<InvoicePlanNode>) =>
  ifRead(answer, (plan): Content => ({
    ...versions(plan.invoiceList, plan.changeAfterList, draw),
    total: {
      title: '合计',
      fields: [
        amount('已开票含税金额', plan.yesTotalMoney ?? plan.invoicedMoney),
        amount('未开票含税金额', plan.noTotalMoney ?? plan.unInvoicedMoney),
      ],
    },
  }))

/** The company on the other side, with the person to talk to. */
export const company = (name: string | undefined, ...fields: OrderRecord['fields']): Content => ({
  lists: [[{ title: name || '/', fields }]],
})

export const supplier = (
  name: string | undefined,
  isPlatform: boolean | undefined,
  person: string | undefined,
  phone: string | undefined,
) => company(name, text('是否在平台', isPlatform ? '是' : '否'), text('负责人', person), text('负责人联系电话', phone))

export const customer = (name: string | undefined, person: string | undefined, phone: string | undefined) =>
  company(name, text('客户公司名称', name), text('客户公司负责人', person), text('客户公司联系电话', phone))

export const consignee = (name?: string, phone?: string, region?: string, street?: string): Content => ({
  lists: [[{ fields: [text('收货人', name), text('联系电话', phone), { ...address('地址', region, street), wide: true }] }]],
})
