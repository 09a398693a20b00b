import { showToast } from 'vant'

export interface InvoiceNumber {
  name: string
  /** 1: kept; 2: struck out */
  status: 1 | 2
}

const MOST = 999

/** The consecutive invoice numbers from one to another, or false when the user has been told why there are none. */
export function generInvoice(start: string, end: string): InvoiceNumber[] | false {
  if (![start, end].every((number) => /\d{4}$/.test(number))) return refuse('发票号码的后四位须为数字')
  const first = Number(start.slice(-3))
  let last = Number(end.slice(-3))
  // a run may cross into the next thousand, from …0999 to …1000
  if (first >= last) last += Number(end.at(-4)) * 1000
  if (first >= last || start > end) return refuse('起始号码不能大于终止号码')

  const tail = Number(start.slice(-4))
  const numbers = Array.from({ length: last - first + 1 }, (_, index): InvoiceNumber => {
    return { name: start.slice(0, -4) + String(tail + index).padStart(4, '0'), status: 1 }
  })
  // numbers that differ further in front lie more than a thousand apart
  if (numbers.length > MOST || numbers.at(-1)?.name !== end) return refuse(`生成号码总数不能超过${MOST}个`)
  return numbers
}

function refuse(message: string): false {
  showToast(message)
  return false
}
