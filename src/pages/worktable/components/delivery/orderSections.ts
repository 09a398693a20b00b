/*
 * Turns the answers about an order into titled sections for its page, and into a shorter list of
 * rows for the form that records a shipment. Each group of rows is passed through `onceKnown` with
 * the answer it is drawn from, so a group depends on its own call and not on the others. Rows are
 * built before `onceKnown` is called, hence they must cope with an answer that has no value yet.
 */
import { price } from '@/components/centre/kinds'
import type { FieldRow } from '@/components/display'
import { date, files, onceKnown, text } from '@/components/fields'
import type { Answer } from '@/composables/useAnswer'
import type { Consignee, DirectionalCompany, QuickOrderDetails, SaleOrderInfo } from '@/records'

/** One section of an order that is being shipped. */
export interface Section {
  title: string
  rows: FieldRow[]
}

/**
 * Both kinds of orders use this title for their first section, so importers can find that section
 * by it instead of by its position.
 */
export const BASICS = '基本信息'

/**
 * All three sections come from the same answer, unlike those of a quick order.
 */
export function saleSections(answer: Answer<Partial<SaleOrderInfo>>): Section[] {
  // The empty object lets the rows below read their keys while there is no value; without it the
  // first one would throw.
  const order = answer.value ?? {}
  return [
    {
      title: BASICS,
      rows: onceKnown(answer, [
        text('订单编号', order.orderCode),
        text('标题', order.projectTitle),
        date('发货时间', order.projectDeltime),
        date('交付时间', order.projectEtime),
        text('质保期', order.warrantyPeriod),
        text('销售负责人', order.saleUserName),
        files('技术协议', order.uploadFileReturnDtoList),
        text('备注', order.note),
        text('生效条件', order.effectiveCondition),
      ]),
    },
    {
      title: '项目信息',
      rows: onceKnown(answer, [
        text('项目名称', order.projectName),
        text('项目编号', order.projectCode),
        date('项目签署时间', order.projectStime),
        text('项目负责人', order.projectUserName),
      ]),
    },
    {
      title: '客户信息',
      rows: onceKnown(answer, [
        text('客户名称', order.clientName),
        text('客户联系人', order.clientUserName),
        text('客户联系方式', order.clientPhone),
        text('所属行业', order.seIndustry),
        text('地区', order.regionName),
      ]),
    },
  ]
}

/**
 * Joins three separate answers: the order, the client's company and the consignee. The status row
 * names a slot in place of a value, so its content has to come from whoever shows the section. For
 * the client, a missing `isPlatform` reads as 否.
 */
export function quickSections(
  answer: Answer<Partial<QuickOrderDetails>>,
  client: Answer<Partial<DirectionalCompany>>,
  consignee: Answer<Partial<Consignee>>,
): Section[] {
  const order = answer.value ?? {}
  return [
    {
      title: BASICS,
      rows: onceKnown(answer, [
        text('订单编号', order.mingOrderCode),
        text('项目名称', order.projectName),
        text('项目编号', order.projectCode),
        price('总价', order.totalPrice),
        text('交货期', order.delivery),
        text('负责人', order.directionalUserName),
        text('质保期', order.warrantyPeriod),
        { label: '创建时间', value: order.createTime },
        text('货物简述', order.productName),
        { label: '状态', slot: 'status' },
        files('采购合同', order.purchaseList),
        files('物料价格单', order.materialPriceList),
        files('报价单', order.priceSheetList),
        text('备注', order.note),
      ]),
    },
    {
      title: '客户公司信息',
      rows: onceKnown(client, [
        text('客户公司名称', client.value?.supplierName),
        text('负责人', client.value?.userLinkName),
        text('负责人联系电话', client.value?.userLinkPhone),
        { label: '是否在平台', value: client.value?.isPlatform ? '是' : '否' },
      ]),
    },
    {
      title: '收货信息',
      rows: consigneeRows(consignee),
    },
  ]
}

/** The data of an order that the seller needs to record a shipment. */
export const saleSummary = (answer: Answer<Partial<SaleOrderInfo>>, goods: Answer<{ deliverablesName: string }[]>): FieldRow[] => [
  ...onceKnown(answer, [
    text('订单编号', answer.value?.orderCode),
    text('客户名称', answer.value?.clientName),
    text('客户联系人', answer.value?.clientUserName),
    text('客户联系方式', answer.value?.clientPhone),
    text('地区', answer.value?.regionName),
  ]),
  ...onceKnown(goods, [text('货物', goods.value?.map(({ deliverablesName }) => deliverablesName).join('、'))]),
]

/**
 * The counterpart of `saleSummary` for quick orders. It ends with the same consignee rows as
 * `quickSections`, so a change to them shows in both places.
 */
export const quickSummary = (
  answer: Answer<Partial<QuickOrderDetails>>,
  client: Answer<Partial<DirectionalCompany>>,
  consignee: Answer<Partial<Consignee>>,
): FieldRow[] => [
  ...onceKnown(answer, [text('订单编号', answer.value?.mingOrderCode), text('货物简述', answer.value?.productName)]),
  ...onceKnown(client, [text('客户公司名称', client.value?.supplierName)]),
  ...consigneeRows(consignee),
]

/**
 * Region and details are joined without a separator, and a missing part becomes an empty string,
 * so the text "undefined" can't get into the address. With a region of 江苏省 and no details the row
 * shows 江苏省. The callers above may use this constant before its declaration because they run only
 * after the module has loaded.
 */
const consigneeRows = (consignee: Answer<Partial<Consignee>>): FieldRow[] =>
  onceKnown(consignee, [
    text('原定收货人', consignee.value?.consigneeName),
    text('联系电话', consignee.value?.consigneePhone),
    { label: '地址', value: `${consignee.value?.consigneeRegion ?? ''}${consignee.value?.addressDetails ?? ''}` },
  ])
