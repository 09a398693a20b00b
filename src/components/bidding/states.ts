import type { TransactionProject } from '@/records'
import type { Status } from '../display'

/** The progress of published work, for its publisher and for participants. */
export const progress: Readonly<Record<number, Status>> = {
  1: { kind: 'pending', text: '待审核' },
  2: { kind: 'refused', text: '审核拒绝' },
  3: { kind: 'underway', text: '进行中' },
  4: { kind: 'ended', text: '已结束', color: '#6980AA' },
  5: { kind: 'refused', text: '已过期' },
}

const bid: Status = { kind: 'done', text: '已投标' }
const over: Status = { kind: 'ended', text: '已结束' }
const tenders: Readonly<Record<number, Status>> = { 1: bid, 2: { kind: 'done', text: '已中标' }, 3: bid, 4: over, 5: over, 6: over }

/** The reader's own standing in work on the public board. Undefined where the work is simply open. */
export function standing(isTender: boolean, { status, statusName }: Partial<TransactionProject>): Status | undefined {
  if (!statusName) return undefined
  if (isTender) return tenders[status ?? 0]
  return { kind: status === 3 ? 'pending' : status === 1 || status === 2 ? 'done' : 'ended', text: statusName }
}
