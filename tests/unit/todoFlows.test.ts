// @vitest-environment node
import { expect, it } from 'vitest'
import { visitor } from '../../gateway/visitor'

const inbox = async (one: ReturnType<typeof visitor>, type: 1 | 2) => {
  const filter = { query: { pageNum: 1, pageSize: 100 }, body: { type, appId: '', todoStatus: 1 } }
  const { result } = await one.ask('todoApi.getNeedDefault', filter)
  return result.records as { id: string; code: number; businessId: string; detailContent: string }[]
}

it('an order above the free amount goes to the buyer’s approver, once', async () => {
  const buyer = visitor()
  const approver = visitor(buyer.sampleWorld)
  await buyer.login('13800000001')
  await approver.login('13800000002')
  const { id, businessId } = (await inbox(buyer, 1)).find(({ code }) => code === 32)!
  const waits = async () => (await inbox(approver, 2)).filter((todo) => todo.code === 57 && todo.businessId === businessId).length
  expect(await waits()).toBe(0)
  const place = () =>
    buyer.ask('todoApi.needConfirmOrder', { query: { id: businessId, agentId32: id }, body: { id: businessId, agentId32: id } })
  expect(await place()).toMatchObject({ isSuccess: true })
  expect(await place()).toMatchObject({ isSuccess: false, message: '该订单已处理' })
  expect(await waits()).toBe(1)
  expect((await inbox(buyer, 1)).some((todo) => todo.id === id)).toBe(false)
})

it('an order that an approver refuses comes back to be placed again, with the reason, and whoever placed it hears of it', async () => {
  const buyer = visitor()
  const approver = visitor(buyer.sampleWorld)
  await buyer.login('13800000001')
  await approver.login('13800000002')
  const { businessId } = (await inbox(approver, 2)).find(({ code }) => code === 57)!
  const decide = (body: object) => approver.ask('todoApi.orderAprPass', { body: { businessId, type: 2, ...body } })
  expect(await decide({ reason: ' ' })).toMatchObject({ isSuccess: false, message: '请输入理由' })
  expect(await decide({ reason: '单价 > 预算' })).toMatchObject({ isSuccess: true })
  const again = (await inbox(buyer, 1)).find((todo) => todo.businessId === businessId)
  expect(again?.detailContent).toContain('单价 > 预算')
  const paged = { pageNum: 1, pageSize: 1 }
  const { result } = await buyer.ask('homeApi.messagePageData', { query: paged, body: { isDelete: false, ...paged } })
  expect(result.records[0].messageContent).toContain('未通过审批：单价 > 预算')
})

it('invoices may be handed over in parts, and never for more than was asked for', async () => {
  const seller = visitor()
  await seller.login('13800000003')
  const { result } = await seller.ask('orderApi.allDoneList', { body: { overdueType: 1 } })
  const reminders = result.flatMap(
    (group: { messagePageDtoList: { code: number; type: string; id: string }[] }) => group.messagePageDtoList,
  )
  const { id } = reminders.find(({ code, type }: { code: number; type: string }) => code === 14 && type === 'saleOrder')
  const plan = async () => (await seller.ask('orderApi.invoiceInfoBusiness', { query: { orderId: id, type: 1 } })).result.invoiceList[0]
  const { invoicePmtmoney: asked } = await plan()
  const handOver = (amountIncludingTax: number) =>
    seller.ask('orderApi.invoiceUploadSub', {
      body: {
        id,
        logisticsType: 1,
        uploadFileSaveVos: [{ fileName: '发票', fileType: 'png', fileUrl: 'invoice.png' }],
        invoiceRecordSaveVoList: [{ invoiceCode: '24330001', amountIncludingTax, taxRate: 13 }],
      },
    })
  expect(await handOver(asked + 0.01)).toMatchObject({ isSuccess: false })
  expect(await handOver(100)).toMatchObject({ isSuccess: true })
  expect(await handOver(asked)).toMatchObject({ isSuccess: false })
  expect((await plan()).status).toBe(2)
  expect(await handOver(asked - 100)).toMatchObject({ isSuccess: true })
  expect((await plan()).status).toBe(3)
})
