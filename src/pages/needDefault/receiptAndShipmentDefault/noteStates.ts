import type { Status } from '@/components/display'

/** The states of a shipment note, by the gateway's numbers. */
export const NOTE_STATES: Readonly<Record<number, Status>> = {
  1: { text: '收货地址待确认', kind: 'pending', color: '#fc9e21' },
  2: { text: '备货完成', kind: 'underway' },
  3: { text: '运输中', kind: 'underway' },
  4: { text: '已签收', kind: 'done' },
  5: { text: '已确认收货', kind: 'done' },
  6: { text: '收货异常', kind: 'refused', color: '#f65d49' },
}
