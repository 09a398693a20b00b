/*
 * Serves the public board, a company's own projects, its part in those of others, and the cards
 * that messages bring. Tenders and opportunities lie in separate lists but share the `Published`
 * shape, so `head`, `row`, `fits` and `participations` handle both, and `isTender` parts them
 * where they differ. For the publisher's screens `own` narrows a list to the caller's company
 * before an id is looked up. Choosing a winner or contact, applying and filing cards are left to
 * the flows.
 */
import type { MyBiddingItem } from '@/records'
import type { Call, Handlers } from '../call'
import { byId } from '../find'
import { applyForContact, chooseContact, chooseWinner, noteCard } from '../flows/bidding'
import { refuse } from '../refuse'
import { companyName, flag } from '../views/orders'
import { INDUSTRIES, isTender, partsOf, progressOf, publisherOf, standingOf, type Published } from '../views/publications'
import { registered } from '../world/invoiceTitles'
import { ADMINISTRATOR } from '../world/memberships'

/** The public board of tenders and business opportunities, what a company has to do with them, and business cards. */
export default {
  homeApi: {
    industryData: () => INDUSTRIES,
    projectData(call) {
      const {
        publishType,
        industryList = [],
        regionList = [],
        searchInfo = '',
        statusList = [],
        createStartDate,
        createEndDate,
      } = call.body
      // The form sends ids while projects store the industry's name, hence the translation. An
      // empty result switches the filter off.
      const industries = INDUSTRIES.filter(({ id }) => industryList.includes(id)).map(({ name }) => name)
      // Projects under review stay off the board. Regions match by their beginning, so a broader
      // region also finds the places within it, and `statusList` is compared with the standing of
      // the reader's company, not with the general progress. Sorting works on the filtered copy,
      // so the world's own order is kept.
      const found = (publishType === 1 ? call.world.tenders : call.world.opportunities)
        .filter(
          (one: Published) =>
            !one.review &&
            (!industries.length || industries.includes(one.industry)) &&
            (!regionList.length || regionList.some((region: string) => one.region.startsWith(region))) &&
            (one.title + one.summary).includes(searchInfo) &&
            (!statusList.length || statusList.includes(standingOf(one, call.company).status)) &&
            isBetween(one.createTime, createStartDate, createEndDate),
        )
        .sort((one, other) => other.createTime.localeCompare(one.createTime))
      // Only the records of the page are turned into the client's form.
      const { records, ...rest } = call.page<Published>(found)
      return { ...rest, records: records.map((one) => ({ ...head(one), ...standingOf(one, call.company) })) }
    },
    projectDetails({ world, company, query }) {
      // Both lists are searched together, since the query does not say which kind is meant; ids
      // must therefore be unique across the two.
      const project = byId<Published>([...world.tenders, ...world.opportunities], query.id, '项目')
      const isOwn = project.companyId === company?.id
      // A project under review can be opened only by the company that published it.
      if (project.review && !isOwn) throw refuse('该项目尚未公开')
      // Counted after the refusal above, so a refused reading adds nothing, and before `head` is
      // built, so the answer includes this reading: 7 views become 8 and the client sees 8. The
      // publisher's own readings count too.
      project.views++
      const { status, statusName } = standingOf(project, company)
      // An outside reader of an opportunity with progress 4 gets 5 unless their own standing is
      // also 4. With standing 1 and progress 4 the answer is 5; with progress 2 it stays 2.
      // Tenders and the publisher's own projects show the progress unchanged.
      const progress = progressOf(project)
      return {
        ...head(project),
        // 4 also says that the reader has been put in touch
        status: !isTender(project) && progress === 4 && !isOwn && status !== 4 ? 5 : progress,
        statusName,
        companyId: project.companyId,
        publishType: isTender(project) ? 1 : 2,
        industryName: project.industry,
        relatedPictureList: project.pictures,
        isShowContracts: flag(isTender(project) ? status === 1 || status === 2 : status === 4),
        isShowPublisher: flag(partsOf(project).some(({ companyId }) => companyId === company?.id)),
        ...publisherOf(world, project),
        ...(!isTender(project) && {
          customerName: project.customer.name,
          contacts: project.customer.contactName,
          phone: project.customer.phone,
        }),
        budget: project.budget,
        technologicalInfo: project.processes.map((technologicalProcess) => ({ technologicalProcess })),
        attachmentList: project.files,
      }
    },

    getVCard({ world, me, query }) {
      // The company is the default one of the card's person and may be missing; the card then says
      // individual user and has no company name or invoice title.
      const { message, person, company } = cardOf({ world, me, query }, query.messageId)
      // Opening the card is what marks its message as read.
      message.isRead = true
      return {
        fullName: person.fullName,
        mobile: person.mobile,
        roleName: company ? '企业用户' : '个人用户',
        expertsEmail: person.email,
        userAddress: person.address,
        companyName: company?.name,
        invoiceTitleDto: company && registered(company),
      }
    },
    // Answers with numbers of books, not roles. A member with roles 2 and 5 gets [0, 2], an
    // administrator gets [3] alone, and somebody who is no member gets an empty list.
    userRole({ world, me, company }) {
      const member = world.memberships.find(({ personId, companyId }) => personId === me.id && companyId === company?.id)
      if (!member) return []
      if (member.roles.includes(ADMINISTRATOR)) return [3]
      return BOOKS.filter(([role]) => member.roles.includes(role)).map(([, book]) => book)
    },
    cardAdd(call) {
      const { msgId, identificationList } = call.body
      if (!call.company) throw refuse('您还没有加入企业')
      // Looked up before the loop, so a message that is not the caller's leaves no book changed.
      const { person, company } = cardOf(call, msgId)
      // The list holds book numbers, and the card is noted once for each of them.
      for (const book of identificationList) noteCard(call.world, { owner: call.company, by: call.me, person, company, book })
      return null
    },
  },

  myApi: {
    roleInfoData({ world, me, company, body }) {
      const member = world.memberships.find(({ personId, companyId }) => personId === me?.id && companyId === company?.id)
      // an administrator counts as everything
      return member?.roles.filter((role) => role === ADMINISTRATOR || body.roleTypeList.includes(role)) ?? []
    },

    bidsData: (call) => call.page(own(call, call.world.tenders).map((one) => row(call, one))),
    issuelData(call) {
      // This form sends single values where `fits` takes lists. An empty string becomes an empty
      // list, which means no filter, and a status of '2' becomes [2].
      const { region = '', status = '', labelId = '' } = call.body
      const found = own(call, call.world.opportunities).filter((one) =>
        fits(one, { region: region ? [region] : [], status: status ? [Number(status)] : [], industry: labelId ? [labelId] : [] }),
      )
      return call.page(found.map((one) => ({ ...row(call, one), customerName: one.customer.name })))
    },
    participationBidData: (call) => call.page(participations(call, call.world.tenders)),
    participationProfessionalData: (call) => call.page(participations(call, call.world.opportunities)),

    // Bids are shown for the company's own tenders only; the winning bid has status 2 and the
    // others 1.
    tenderData: (call) =>
      call.page(
        byId(own(call, call.world.tenders), call.query.id, '招标').bids.map((bid) => ({
          id: bid.id,
          companyName: companyName(call.world, bid.companyId),
          createTime: bid.time,
          publishCompanyStatus: bid.hasWon ? 2 : 1,
          publishMoney: bid.price,
          tenderUserName: bid.contactName,
          tenderUserPhone: bid.contactPhone,
        })),
      ),
    tenderInfo(call) {
      // The query names a bid and not its tender, so the bids of all own tenders are joined before
      // the search.
      const bids = own(call, call.world.tenders).flatMap((tender) => tender.bids)
      return byId(bids, call.query.id, '投标').files
    },
    confirmTheBid(call) {
      const tender = byId(own(call, call.world.tenders), call.body.publishId, '招标')
      // The bid is looked up within this tender, so a bid on another one cannot be made the
      // winner.
      chooseWinner(call.world, tender, byId(tender.bids, call.body.publishListId, '投标'), tender.title)
      return null
    },

    // `regionName` is simply the first six characters of the person's address.
    onAccessData: (call) =>
      byId(own(call, call.world.opportunities), call.query.id, '业务').participants.map((participant) => {
        const person = byId(call.world.people, participant.personId, '用户')
        return {
          id: participant.id,
          publishCompanyUser: person.fullName,
          regionName: person.address.slice(0, 6),
          mobile: person.mobile,
          belongCompany: companyName(call.world, participant.companyId),
          createTime: participant.time,
          publishCompanyStatus: participant.isContact ? 2 : 1,
        }
      }),
    contactPerson(call) {
      chooseContact(call.world, own(call, call.world.opportunities), call.query.id)
      return null
    },
    applyforConnection({ world, me, company, query }) {
      // Searched among all opportunities and not through `own`, because the applicant is normally
      // not the publisher.
      applyForContact(world, byId(world.opportunities, query.id, '业务'), me, company)
      return null
    },
  },
} satisfies Handlers

/** Who keeps which book: sales the customers, purchasing the suppliers, finance those who are paid. */
const BOOKS = [
  [2, 0],
  [1, 1],
  [5, 2],
] as const

/**
 * Without a company the comparison is with undefined and nothing matches.
 */
const own = <One extends Published>({ company }: Call, all: One[]) => all.filter(({ companyId }) => companyId === company?.id)

/**
 * Both ends are inclusive and a missing one is open. The time is cut to its day because a longer
 * string sorts after the bare day it begins with, which would lose the whole last day. Comparing
 * as text needs year, month and day in that order with leading zeros.
 */
const isBetween = (time: string, start?: string, end?: string) =>
  (!start || time.slice(0, 10) >= start) && (!end || time.slice(0, 10) <= end)

const head = (one: Published) => ({
  id: one.id,
  title: one.title,
  endTime: one.endTime,
  browseNum: one.views,
  contactNum: partsOf(one).length,
  region: one.region,
  baseSummary: one.summary,
})

/**
 * `createTime` is that of the publication here; `participations` overwrites it. Only opportunities
 * have an `endClientTime`.
 */
const row = ({ world }: Call, one: Published): MyBiddingItem => ({
  id: one.id,
  title: one.title,
  createTime: one.createTime,
  status: progressOf(one),
  industryName: one.industry,
  region: one.region,
  endTime: one.endTime,
  endClientTime: isTender(one) ? undefined : one.applyUntil,
  companyName: companyName(world, one.companyId),
  budget: one.budget,
})

/**
 * A field that is missing or empty does not filter.
 */
interface Asked {
  region?: string[]
  status?: number[]
  industry?: string[]
}

/**
 * Fields must all fit, but within one field any value will do. The status is the project's
 * progress, unlike on the public board.
 */
const fits = (one: Published, { region = [], status = [], industry = [] }: Asked) =>
  (!region.length || region.some((name) => one.region.startsWith(name))) &&
  (!status.length || status.includes(progressOf(one))) &&
  (!industry.length || INDUSTRIES.some(({ id, name }) => industry.includes(id) && name === one.industry))

/** What the company has bid or applied for; the time is that of its part in it. */
function participations(call: Call, all: Published[]): MyBiddingItem[] {
  // The form's status may come under either name, and `publishCompanyStatus` wins if both are
  // there. Everything not named here stays in `asked`, which also serves `fits` with region,
  // status and industry.
  const { companyName: publisher = '', publishListStatus, publishCompanyStatus = publishListStatus, ...asked } = call.body
  // Gives one row for each part the company has in a project, so two parts make two rows. A status
  // of 2 keeps the parts that were chosen and 1 the others. The first range of days applies to the
  // time of the part, the second to the end of the project.
  return all.flatMap((one) =>
    partsOf(one)
      .filter(
        ({ companyId, isChosen }) =>
          companyId === call.company?.id && (!publishCompanyStatus || publishCompanyStatus === (isChosen ? 2 : 1)),
      )
      .filter(({ time }) => fits(one, asked) && isBetween(time, asked.createCreateTime, asked.endCreateTime))
      .map(({ time }) => ({ ...row(call, one), createTime: time }))
      .filter(
        ({ companyName = '' }) =>
          companyName.includes(publisher) && isBetween(one.endTime, asked.createEndClientTime, asked.endEndClientTime),
      ),
  )
}

/** Whose card a message brings, with the company for which they act. */
function cardOf({ world, me }: Pick<Call, 'world' | 'me' | 'query'>, messageId: unknown) {
  // Narrowed to the caller's own card messages before the lookup, so neither another person's
  // message nor an ordinary one is accepted.
  const message = byId(
    world.messages.filter(({ personId, isCard }) => personId === me.id && isCard),
    messageId,
    '名片',
  )
  const person = byId(world.people, message.cardPersonId, '用户')
  return { message, person, company: world.companies.find(({ id }) => id === person.defaultCompanyId) }
}
