import { expect, it } from 'vitest'
import { feedbackOf, shipmentState } from '@/pages/needDefault/acceptDefault/feedback'
import type { LevelRecord } from '@/records'

type Feedback = LevelRecord['checkFeedbackDetailDtoList'][number]

const said = (given: object) =>
  feedbackOf({ createTime: 't', createName: 'n', note: 'why', ...given } as Feedback)
    ?.rows.map(({ label, value, slot }) => `${label}=${value ?? slot}`)
    .slice(2)
    .join(' ')

const parcel = { sendType: 1, logisticsCompanyName: '中通', logisticsCode: 'ZT1', logisticsStatus: 1 }
const truck = { sendType: 2, vehicleNo: '浙B1', driverMobile: '138' }

it.each([
  // the first row names the carrier, each row tells its own way
  [
    'a parcel, then a truck',
    { feedBackRole: 2, acceptanceStatus: 3, deliverTypeInfoJsonDtos: [parcel, truck] },
    '处理方式=补足异常数量 理由=why 物流公司=中通 物流单号=ZT1 物流状态=运输中 车牌号=浙B1 驾驶员手机号=138 材料文件=files',
  ],
  [
    'a truck, then a parcel that has arrived',
    { feedBackRole: 2, acceptanceStatus: 5, deliverTypeInfoJsonDtos: [truck, { ...parcel, logisticsStatus: undefined }] },
    '处理方式=同意买方诉求 理由=why 寄送方式=包车 签收状态=state 车牌号=浙B1 驾驶员手机号=138 物流单号=ZT1 物流状态=已签收 材料文件=files',
  ],
  [
    'the buyer, who sends nothing',
    { feedBackRole: 1, acceptanceStatus: 0, deliverTypeInfoJsonDtos: [parcel] },
    '处理意见=/ 驳回理由=why 材料文件=files',
  ],
  ['nobody known', { feedBackRole: 3, acceptanceStatus: 1 }, undefined],
])('feedback of %s', (_, card, expected) => expect(said(card)).toBe(expected))

it('the state of a shipment is told once it is on its way', () => {
  expect([undefined, 2, 3, 6, 7].map((status) => shipmentState(status).text)).toEqual(['/', '/', '运输中', '收货异常', '/'])
})
