/*
 * Ties each list of the user's biddings and business to its `detailsType` and to the function that
 * turns a row into the fields of a card. Every card begins with `subject`; the entries then add
 * their own dates and, except for `ownTender`, a company.
 */
import type { CardField } from '@/components/display'
import { date, text } from '@/components/fields'
import type { MyBiddingItem } from '@/records'

interface Kind {
  /** The `detailsType` by which the page of the publication knows it. */
  detailsType: number
  fields: (row: MyBiddingItem) => CardField[]
}

const subject = (row: MyBiddingItem) => [text('所属行业', row.industryName), text('地区', row.region)]
const closing = (row: MyBiddingItem) => date('截止时间', row.endTime)
const lastDay = (row: MyBiddingItem) => date('最迟对接客户时间', row.endClientTime)

/** The lists of published work, and what their cards show. */
export const biddingKinds = {
  ownTender: { detailsType: 3, fields: (row) => [...subject(row), closing(row)] },
  bid: {
    detailsType: 4,
    fields: (row) => [...subject(row), closing(row), text('发布人所在公司', row.companyName), date('投标时间', row.createTime)],
  },
  application: {
    detailsType: 5,
    fields: (row) => [...subject(row), closing(row), text('对方公司名称', row.companyName), lastDay(row)],
  },
  ownBusiness: {
    detailsType: 6,
    fields: (row) => [...subject(row), date('申请截止时间', row.endClientTime), text('对方公司名称', row.customerName), lastDay(row)],
  },
} satisfies Record<string, Kind>

/**
 * Follows the object by itself: `satisfies` checks the entries without widening the keys to
 * string, so a new entry extends this type.
 */
export type BiddingKind = keyof typeof biddingKinds
