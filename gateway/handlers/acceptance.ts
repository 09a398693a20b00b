import type { AcceptRow, FileInfo } from '@/records'
import type { Call, Handlers } from '../call'
import { byId } from '../find'
import {
  acceptGoods,
  addMaterial,
  answerFaultAppeal,
  appealFault,
  judgeMaterial,
  judgeSettlement,
  provideMaterial,
  refuseGoods,
  replaceGoods,
  settleFault,
  type Said,
} from '../flows/acceptance'
import { refuse } from '../refuse'
import { companyName, personName } from '../views/orders'
import type { World } from '../world'
import { markedOf, uncheckedOf, type AcceptanceFault, type FaultRow } from '../world/acceptance'
import type { Order } from '../world/orders'
import { findNote, openOf, stateOf } from '../world/shipmentNotes'
import { TODO } from '../world/todoSteps'
import { refuseIfFinished, waitingTodo, type Todo } from '../world/todos'
import { material } from './delivery'

/** The buyer judges papers and goods, and both sides settle what was wrong. */
export default {
  acceptanceTodoApi: {
    // The stage in the query is compared as a number, and what the buyer attached is left out.
    getAcceptFile: ({ world, query }) =>
      world.acceptanceMaterial
        .filter(({ orderId, stage, by }) => orderId === query.orderId && stage === Number(query.acceptanceType) && by === 'seller')
        .flatMap(({ files }) => files),
    upInformation(call) {
      const { orderId, acceptanceType, acceptanceMessage, acceptanceFileList } = call.body
      provideMaterial(call.world, orderOf(call, orderId), acceptanceType, said(call, acceptanceMessage, acceptanceFileList))
      return null
    },
    purchaseAccept(call) {
      const { orderId, acceptanceType, isPassAcceptance, acceptanceMessage, acceptanceFileList } = call.body
      const words = said(call, acceptanceMessage, acceptanceFileList)
      judgeMaterial(call.world, orderOf(call, orderId), acceptanceType, isPassAcceptance, words)
      return null
    },
    supplyInformation(call) {
      const { backLogId, acceptanceMessage, acceptanceFileList } = call.body
      // Files are required here in every case, while aupplyAcceptInfo below asks for them only
      // when operateType is 2.
      if (!acceptanceFileList?.length) throw refuse('请上传补充材料')
      addMaterial(call.world, byId(call.world.todos, backLogId, '待办'), said(call, acceptanceMessage, acceptanceFileList))
      return null
    },
    aupplyAcceptInfo(call) {
      const { id, operateType, longText, fileList } = call.body
      if (operateType === 2 && !fileList?.length) throw refuse('请上传申诉文件')
      addMaterial(call.world, byId(call.world.todos, id, '待办'), said(call, longText, fileList))
      return null
    },
    successPage: ({ world, query }) => ({ companyName: companyName(world, subjectOf(world, query.todoId).order.buyerId) }),
    // Both stages are listed, 2 before 1, even if nothing was handed in for one of them; its
    // record list is then empty.
    projectRecord: ({ world, query }) =>
      ([2, 1] as const).map((acceptanceType) => ({
        acceptanceType,
        acceptanceRecordInfo: world.acceptanceMaterial
          .filter(({ orderId, stage }) => orderId === query.orderId && stage === acceptanceType)
          .map(({ by, personId, text, result, time, files }) => ({
            uploadType: by === 'buyer' ? 1 : 2,
            principal: personName(world, personId),
            feedbackMessage: text,
            feedbackResult: result,
            feedbackTime: time,
            feedbackFileList: files,
          })),
      })),

    // Goods with nothing left to judge drop out, so the page lists only what confirmAccept can
    // still be about.
    searchMaterialInfo({ world, query }) {
      const { order } = subjectOf(world, query.todoId)
      return order.goods
        .filter((goods) => uncheckedOf(world, order, goods) > 0)
        .map((goods) => ({
          ...material(order, goods),
          receiveNum: goods.received,
          checkNum: goods.accepted,
          checkAbnormalNum: markedOf(world, order, goods.id),
        }))
    },
    // Unlike most writing calls here, this one passes on what the flow returns, whichever way the
    // buyer decides.
    confirmAccept(call) {
      const { id, idAndNumVoList, isPass, errType, errNote, fileList } = call.body
      const order = orderOf(call, id)
      return isPass
        ? acceptGoods(call.world, order, idAndNumVoList)
        : refuseGoods(call.world, order, idAndNumVoList, Number(errType), said(call, errNote, fileList))
    },
    searchFeedbackInfo({ world, query }) {
      const { order, fault } = faultOf(world, query.id)
      return { errType: fault.wish, procurementCompanyName: companyName(world, order.buyerId) }
    },
    searchAbnormalInfo: ({ world, query }) => faultRows(world, query.todoId, (row) => openOf(row) > 0),
    searchMat90: ({ world, query }) => faultRows(world, query.todoId, ({ appealed }) => appealed > 0),
    // an appeal; or the seller agrees, and does what was asked for on the next page
    acceptanceAbnormal(call) {
      const { id, operateType, operateNumList, longText, fileList } = call.body
      const { order, fault } = faultOf(call.world, id)
      // the newer todo may have taken the place of the one that the seller answers
      if (![TODO.answerAcceptanceFault, TODO.answerAcceptanceFaultAgain].some((code) => waitingTodo(call.world, fault.id, code)))
        throw refuse('该待办已处理')
      // Only 3 changes anything. With any other type the call just confirms that an answer is
      // still due, and the fault stays as it was until acceptSupply or upVoucher is called.
      if (Number(operateType) === 3) appealFault(call.world, order, fault, operateNumList, said(call, longText, fileList))
      return null
    },
    acceptSupply({ world, me, body }) {
      const { order, fault } = faultOf(world, body.todoId)
      const sending = { delivery: body.deliverTypeInfoVo, checksAddress: body.isCheck }
      const { id, code, status } = replaceGoods(world, order, fault, body.idAndNumVoList, me.id, sending)
      // The note's status is reduced to two values: 3 becomes 1, and everything else becomes 2.
      return { asnId: id, asnCode: code, sendStatus: status === 3 ? 1 : 2 }
    },
    upVoucher(call) {
      const { order, fault } = faultOf(call.world, call.body.todoId)
      settleFault(call.world, order, fault, said(call, call.body.longText, call.body.fileList))
      return null
    },
    upAppealAccept(call) {
      const { id, operateType, numList, longText, fileList } = call.body
      refuseIfFinished(call.world, id, '待办')
      const { order, fault } = faultOf(call.world, id)
      // Only operateType 1 counts as a yes to the appeal; every other value is passed on as a no.
      answerFaultAppeal(call.world, order, fault, numList, Number(operateType) === 1, said(call, longText, fileList))
      return null
    },
    confirmDealtWay(call) {
      const { id, isPass, overruleReason, fileList } = call.body
      refuseIfFinished(call.world, id, '待办')
      const { order, fault } = faultOf(call.world, id)
      judgeSettlement(call.world, order, fault, isPass, said(call, overruleReason, fileList))
      return null
    },
    levalAccceptRecord({ world, query }) {
      const { order, fault } = subjectOf(world, query.todoId)
      const faults = fault ? [fault] : world.acceptanceFaults.filter(({ orderId }) => orderId === order.id)
      return {
        deliverablesList: faults.flatMap((one) => rowsOf(world, order, one)),
        checkFeedbackDetailDtoList: faults
          .flatMap(({ talk }) => talk)
          .map(({ by, personId, text, files, time, way, noteId }) => {
            // Only talk that led to a shipment has a note. Without one, the spread below adds
            // nothing and both shipment fields are missing from the entry.
            const note = findNote(world, noteId)
            return {
              feedBackRole: by === 'buyer' ? 1 : 2,
              createTime: time,
              createName: personName(world, personId),
              acceptanceStatus: way,
              note: text,
              fileList: files,
              ...(note && {
                asnStatus: stateOf(note),
                deliverTypeInfoJsonDtos: note.delivery.sendDataList.map((row) => ({
                  ...row,
                  sendType: note.delivery.sendType,
                  logisticsStatus: note.status === 4 ? 10 : 1,
                })),
              }),
            }
          }),
      }
    },
  },
} satisfies Handlers

/**
 * The speaker is taken from the session, not from the body. Missing text becomes an empty text and
 * missing files an empty list, so flows need not test for either.
 */
const said = ({ me }: Call, text: string | undefined, files: FileInfo[] | undefined): Said => ({
  personId: me.id,
  text: text ?? '',
  files: (files ?? []) as Said['files'],
})

const orderOf = ({ world }: Call, id: unknown) => byId(world.orders, id, '订单')

/** A todo is about an order, or about goods of it that were not accepted. */
function subjectOf(world: World, todoId: unknown): { order: Order; todo: Todo; fault?: AcceptanceFault } {
  const todo = byId(world.todos, todoId, '待办')
  const fault = world.acceptanceFaults.find(({ id }) => id === todo.businessId)
  return { todo, fault, order: byId(world.orders, fault?.orderId ?? todo.businessId, '订单') }
}

function faultOf(world: World, todoId: unknown) {
  // Taking the fault out and putting it back after the check makes it certain in the result type,
  // so callers need no test of their own.
  const { fault, ...subject } = subjectOf(world, todoId)
  if (!fault) throw refuse('没有找到该异常记录')
  return { ...subject, fault }
}

function faultRows(world: World, todoId: unknown, fits: (row: FaultRow) => boolean): AcceptRow[] {
  const { order, fault } = faultOf(world, todoId)
  // The filter works on a copy of the fault; the stored one keeps all its rows.
  return rowsOf(world, order, { ...fault, rows: fault.rows.filter(fits) })
}

const rowsOf = (world: World, order: Order, { rows, time }: AcceptanceFault): AcceptRow[] =>
  rows.map(({ goodsId, received, abnormal, appealed, resent }) => {
    // The first shipment that carries these goods gives the note code and the receipt time, even
    // if later ones carry them too. The zero counts below become null: appealed 0 gives appealsNum
    // null, while 3 stays 3.
    const shipment = order.shipments.find(({ goods }) => goods.some((one) => one.goodsId === goodsId))
    return {
      ...material(order, byId(order.goods, goodsId)),
      asnCode: findNote(world, shipment?.id)?.code,
      confirmReceiptNum: received,
      errNum: abnormal,
      appealsNum: appealed || null,
      replenishedNum: resent || null,
      confirmReceiptTime: shipment?.endTime,
      acceptErrTime: time,
    }
  })
