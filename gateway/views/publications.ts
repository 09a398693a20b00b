import type { World } from '../world'
import type { Company } from '../world/companies'
import { now } from '../world/dates'
import type { Opportunity } from '../world/opportunities'
import type { Tender } from '../world/tenders'

export type Published = Tender | Opportunity

export const isTender = (publication: Published): publication is Tender => 'bids' in publication

/** Labels of the platform, by which publications are told apart. */
export const INDUSTRIES = ['装备制造', '机械加工', '建筑安装', '仓储物流', '综合采购'].map((name, index) => ({
  id: String(7601 + index),
  name,
}))

/** Who takes part, and whether they were chosen. */
export const partsOf = (publication: Published) =>
  isTender(publication)
    ? publication.bids.map(({ companyId, time, hasWon }) => ({ companyId, time, isChosen: hasWon }))
    : publication.participants.map(({ companyId, time, isContact }) => ({ companyId, time, isChosen: isContact }))

/** 1 waits for its review, 2 refused, 3 under way, 4 finished, 5 expired */
export function progressOf(publication: Published): 1 | 2 | 3 | 4 | 5 {
  if (publication.review) return publication.review === 'waiting' ? 1 : 2
  if (partsOf(publication).some(({ isChosen }) => isChosen)) return 4
  return publication.endTime < now() ? 5 : 3
}

const STANDING = ['', '已投标', '已中标', '已申请', '已对接', '已结束', '已过期']

/** What it is to a company that reads the public board; 0 for one that is simply open. */
export function standingOf(publication: Published, company: Company | undefined): { status: number; statusName: string } {
  const part = partsOf(publication).find(({ companyId }) => companyId === company?.id)
  const progress = progressOf(publication)
  const [joined, chosen] = isTender(publication) ? [1, 2] : [3, 4]
  const status = part?.isChosen ? chosen : progress === 4 ? 5 : progress === 5 ? 6 : part ? joined : 0
  return { status, statusName: STANDING[status]! }
}

/** People of companies that nobody logs in to are known by what the company has registered. */
export function publisherOf(world: World, { personId, companyId }: Published) {
  const company = world.companies.find(({ id }) => id === companyId)
  const person = world.people.find(({ id }) => id === personId)
  return {
    publishContacts: person?.fullName ?? company?.legalPerson,
    publishPhone: person?.mobile ?? company?.phone,
    publishCompanyName: company?.name,
    publishCompanyAddress: company?.address,
  }
}
