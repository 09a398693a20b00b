// @vitest-environment node
import { expect, it } from 'vitest'
import { visitor } from '../../gateway/visitor'

const inbox = async (one: ReturnType<typeof visitor>, type: 1 | 2) => {
  const filter = { query: { pageNum: 1, pageSize: 100 }, body: { type, appId: '', todoStatus: 1 } }
  const { result } = await one.ask('todoApi.getNeedDefault', filter)
  return result.records as { id: string; code: number; businessId: string }[]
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
