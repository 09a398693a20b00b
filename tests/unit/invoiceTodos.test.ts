// @vitest-environment jsdom
import { describe, expect, it } from 'vitest'
import { readApplicationFlow } from '@/pages/needDefault/invoiceDefault/applicationFlow'
import { blankElectronic, blankPaper, faultOf, readPaper, saveBody, withNumbers } from '@/pages/needDefault/invoiceDefault/invoiceForms'
import { idsOf, kindsOf } from '@/pages/needDefault/invoiceDefault/kinds'
import { applicationRows, invoiceRows } from '@/pages/needDefault/invoiceDefault/makeOutRecord'
import { sendingRows } from '@/pages/needDefault/invoiceDefault/sendingRows'
import type { InvoiceAuditRecord, InvoiceInfo, InvoiceRow } from '@/records'

const row: InvoiceRow = { id: '1', deliverablesName: '伺服电机', deliverablesNum: 2, totalPrice: 100, applyAmount: 100, taxRate: 13 }
const paper = (amountIncludingTax: string) => ({ ...blankPaper(), amountIncludingTax })
const electronic = (amountIncludingTax: string) => ({ ...blankElectronic(), amountIncludingTax })

describe('writing invoices', () => {
  it.each([
    ['请先选择需要开票的物料信息', { chosen: [], paper: paper('1') }],
    ['纸质发票或电子发票至少需要填写一条', { chosen: [{ row, amount: '1' }] }],
    ['选择的物料开票金额不能为空', { chosen: [{ row, amount: '' }], paper: paper('') }],
    ['发票金额与本次开票金额不匹配', { chosen: [{ row, amount: '10' }], paper: paper('9.99') }],
    ['发票金额与本次开票金额不匹配', { chosen: [{ row, amount: '100' }], paper: paper('50.5.0'), electronic: electronic('100') }],
    // 0.1 + 0.2 is more than 0.3 for the computer
    ['', { chosen: ['0.1', '0.2'].map((amount) => ({ row, amount })), paper: paper('0.3') }],
    ['', { chosen: [{ row, amount: 100 }], paper: paper('60'), electronic: electronic('40') }],
  ])('says "%s"', (fault, writing) => expect(faultOf(writing)).toBe(fault))

  it('sends both kinds, the one on paper first, and what the gateway knows of them', () => {
    const known: InvoiceInfo = {
      id: '7',
      isMaster: 1,
      invoiceApplication: 1,
      amountIncludingTax: 60,
      invoiceCount: 1,
      invoiceCodeList: '24330601',
    }
    const body = saveBody(
      {
        chosen: [{ row, amount: '100' }],
        paper: withNumbers(readPaper(known), '24330601,24330602,24330603'),
        electronic: { ...electronic('40'), invoiceCodeList: '88001234，88001235、\n88001236 ' },
      },
      { applyId: '5', invoiceId: '' },
    )
    expect(body).toMatchObject({
      applyId: '5',
      type: 0,
      idAndInvoiceAmountVoList: [{ id: '1', invoiceAmount: '100', applyAmount: 100, materialName: '伺服电机', taxRate: 13 }],
      invoiceInfoDtoList: [
        { id: '7', isMaster: 1, invoiceApplication: 1, invoiceCodeList: '24330601,24330602,24330603', isSaveReceiver: '' },
        { invoiceApplication: 2, amountIncludingTax: '40', invoiceCodeList: '88001234,88001235,88001236', fileList: [] },
      ],
    })
    // nobody has said yet how it travels
    expect(body.invoiceInfoDtoList[0]).toMatchObject({ sendType: undefined, deliverTypeInfoJsonDtoList: [{ logisticsCode: '' }] })
  })
})

it('whoever was to be kept as receiver still is, but is not kept a second time', () => {
  const known: InvoiceInfo = { invoiceApplication: 1, amountIncludingTax: 1, invoiceCount: 1, invoiceCodeList: '1', isSaveReceiver: true }
  expect([readPaper(known), readPaper(known, true)].map(({ receiver }) => receiver.isSaveReceiver)).toEqual([true, false])
})

describe('reviewing invoices', () => {
  const record = { recordPaperId: 'p', recordElectronId: 'e' }

  it.each([
    ['paper only', { invoiceApplication: 1 }, [1], [false, true]],
    ['electronic only', { invoiceApplication: 2 }, [2], [true, false]],
    ['both, the paper dealt with', { invoiceApplication: 3, paperClientStatus: 2, electronClientStatus: 1 }, [], [true, false]],
    ['nothing known', {}, [], [false, false]],
  ])('%s', (_case, given, chosen, closed) => {
    const found = kindsOf(given)
    expect(found.chosen).toEqual(chosen)
    expect(found.kinds.map(({ check }) => check)).toEqual(closed)
  })

  it('names the paper first, whatever was ticked first', () => expect(idsOf([2, 1], record)).toEqual(['p', 'e']))

  it('tells how they came', () => {
    const sent = {
      logisticsCompany: '1',
      logisticsCompanyName: '云岭',
      logisticsCode: 'YL1',
      vehicleNo: '浙B1',
      driverMobile: '',
      annexList: [],
    }
    const read = (given: Partial<InvoiceAuditRecord>) => sendingRows(given).map(({ label, value }) => `${label} ${value}`)
    expect(read({ sendTypeNameList: '物流', sendType: 1, sendDataList: [{ ...sent, logisticsStatus: 10 }] })).toEqual([
      '寄送方式 物流（云岭）',
      '物流单号 YL1',
      '签收状态 已签收',
      '驾驶员手机号 ',
    ])
    expect(read({ sendTypeNameList: ['自送'], sendType: 3, sendDataList: [sent] })).toEqual([
      '寄送方式 自送',
      '车牌号 浙B1',
      '驾驶员手机号 ',
      '签收状态 /',
    ])
    expect(read({ sendTypeNameList: '物流' })).toEqual(['寄送方式 物流'])
  })
})

it('an application waits for the first level that has not passed', () => {
  const level = (passType: number, given = {}) => ({ passType, userInfo: [{ fullName: '甲' }, { fullName: '乙' }], ...given })
  const { steps, userName } = readApplicationFlow({
    initiator: { fullName: '沈知远' },
    approvelList: [level(2, { appMoney: 500, isMaximum: false }), level(1, { appMoney: '', isMaximum: true }), level(3, { userInfo: [] })],
  })
  expect(userName).toBe('沈知远')
  expect(steps.map(({ title, note, state, people }) => [title, note, state, people?.map(({ name }) => name)])).toEqual([
    ['发起申请', undefined, 'done', ['沈知远']],
    ['已审批', '最大审批金额:500.00', 'done', ['甲']],
    ['未审批', '最大审批金额:无上限', 'current', ['甲']],
    ['', undefined, 'waiting', [undefined]],
    ['审批流结束', undefined, 'waiting', undefined],
  ])
})

it('an application tells of its invoices only what has happened', () => {
  const states = (approveStatus: number) =>
    applicationRows({ approveStatus, finStatus: 10, deliverStatus: 20, clientStatus: 7 }).filter(({ slot }) => slot).length
  expect(states(10)).toBe(1)
  expect(states(20)).toBe(3)
  const written = { invoiceType: 1, incoiceApplication: 2, eleInvoiceCount: 3 }
  expect(invoiceRows({ ...written, finStatus: 40 }).map(({ label }) => label)).toEqual(['申请人', '申请时间'])
  expect(invoiceRows({ ...written, finStatus: 10 }).slice(0, 2)).toEqual([
    { label: '发票类型', value: '增值税专用发票（电子）' },
    { label: '发票张数', value: '电子 3张' },
  ])
})
