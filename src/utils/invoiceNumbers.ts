import { showToast } from 'vant'

export interface InvoiceNumber {
  name: string
  /** 1: kept; 2: struck out */
  status: 1 | 2
}

const MOST = 999

/** What a run counts: the figures at the end of a number, which may be too many for an ordinary number. */
const COUNTED = /^(.*?)(\d{4,})$/

/** The consecutive invoice numbers from one to another, or false when the user has been told why there are none. */
export function generInvoice(start: string, end: string): InvoiceNumber[] | false {
  const [from, to] = [COUNTED.exec(start), COUNTED.exec(end)]
  if (!from || !to) return refuse('发票号码的后四位须为数字')
  const [, head = '', figures = ''] = from
  const first = BigInt(figures)
  const last = BigInt(to[2]!)
  if (first >= last) return refuse('起始号码不能大于终止号码')
  if (head !== to[1] || last - first >= MOST) return refuse(`生成号码总数不能超过${MOST}个`)
  return Array.from({ length: Number(last - first) + 1 }, (_, index): InvoiceNumber => {
    return { name: head + String(first + BigInt(index)).padStart(figures.length, '0'), status: 1 }
  })
}

function refuse(message: string): false {
  showToast(message)
  return false
}
