import type { Handlers } from '../call'
import { byId } from '../find'
import { doAtComputer } from '../flows/computer'
import { decideJoinRequest } from '../flows/members'
import { refuse } from '../refuse'
import { now } from '../world/dates'
import { sampleFile, type FileInfo } from '../world/files'
import { TODO } from '../world/todoSteps'
import { finishTodos, toDefaultInfo, todosOf } from '../world/todos'

/** The inbox, the details of a todo, and the todos of people and companies. */
export default {
  homeApi: {
    // User and company together make the key, joined by a space, and setSequence must build it in
    // the same way. A pair without a saved order gets an empty list.
    getSequence: ({ world, query }) => world.cardOrders[`${query.userId} ${query.companyId}`] ?? [],
    setSequence({ world, body }) {
      // The order arrives as JSON text and is stored parsed. Text that does not parse throws
      // before the assignment, so the earlier order stays.
      world.cardOrders[`${body.userId} ${body.companyId}`] = JSON.parse(body.jsonStr)
      return null
    },
  },

  todoApi: {
    getNeedAndApproveNum({ world, me, company }) {
      const waiting = todosOf(world, me.id, company?.id).filter(({ doneTime }) => !doneTime)
      const reviewCount = waiting.filter(({ type }) => type === 2).length
      return { todoCount: waiting.length - reviewCount, reviewCount }
    },
    getNeedDefault({ world, me, company, body, page }) {
      const { type, appId, todoStatus } = body
      const found = todosOf(world, me.id, company?.id).filter(
        (todo) => todo.type === type && (!appId || todo.appId === appId) && !!todo.doneTime === (Number(todoStatus) === 2),
      )
      const { records, ...rest } = page(found)
      return { ...rest, records: records.map(toDefaultInfo) }
    },
    needDetails: ({ world, query }) => toDefaultInfo(byId(world.todos, query.id, '待办')),
    needCountAdd({ world, query }) {
      const todo = byId(world.todos, query.id, '待办')
      todo.openCount++
      if (!todo.doneTime) doAtComputer(world, todo)
      return null
    },

    getCardPicture: ({ world, query }) => {
      const card = world.people.find(({ consumerId }) => consumerId === query.consumerId)?.idCard
      // The front comes before the back, and a missing side is left out. An unknown person gives
      // an empty list.
      return [card?.front, card?.back].filter((file): file is FileInfo => !!file)
    },
    getTradePicture: ({ world, query }) => licences(byId(world.companies, query.companyId, '企业')),
    getTradePictureByOrder({ world, query }) {
      const { buyerId } = byId(world.orders, query.orderId, '订单')
      return licences(byId(world.companies, buyerId, '企业'))
    },
    getNeedCompId({ world, query }) {
      const { id, name } = byId(world.companies, byId(world.todos, query.id, '待办').businessId, '企业')
      return { companyId: id, companyName: name }
    },
  },

  acceptanceTodoApi: {
    confirmCompany({ world, me, body }) {
      const request = byId(world.joinRequests, body.id, '申请')
      decideJoinRequest(world, request, body.isConfirm, me, body.refuseReason)
      const { fullName, mobile } = byId(world.people, request.personId, '用户')
      return { fullName, mobile }
    },
    getUnsignFile({ world, query }) {
      // The result is dropped: the lookup serves to check the id, and the sample file is the same
      // for any contract.
      byId(world.serviceContracts, query.tmpCttInfoId, '合同')
      return sampleFile('contract.pdf')
    },
    companySeal: ({ world, query }) =>
      world.seals
        .filter(({ companyId }) => companyId === query.companyId)
        .map(({ id, name, picture }) => ({ id, sealName: name, sealImgUrl: sampleFile(picture).fileUrl })),
    signSeal({ world, me, query }) {
      const contract = byId(world.serviceContracts, query.businessId, '合同')
      // A contract is sealed once. The check comes before any write, so the first seal, signer and
      // time stay as they are.
      if (contract.sealId) throw refuse('该合同已签核')
      // The seal is looked up while the new values are being gathered, so a lookup that throws
      // leaves the contract untouched.
      Object.assign(contract, { sealId: byId(world.seals, query.sealId, '印章').id, signerId: me.id, signTime: now() })
      finishTodos(world, contract.id, TODO.sealServiceContract)
      return null
    },
  },
} satisfies Handlers

/**
 * Wraps the one licence in a list, empty if the company has none, because the client reads a list
 * of files.
 */
const licences = ({ licence }: { licence?: FileInfo }) => (licence ? [licence] : [])
