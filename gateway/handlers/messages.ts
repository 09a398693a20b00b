/*
 * Keeps two kinds of news with different read marks. A message belongs to one person and carries
 * its own isRead; an announcement is shared, and its readBy lists the people who have seen it.
 * messagesOf and unread filter without copying the entries, so handlers change the stored ones
 * directly. toRecord and seenBy turn both into what the client gets, with flags as 0 or 1.
 */
import type { Call, Handlers } from '../call'
import { byId } from '../find'
import type { World } from '../world'
import type { Announcement } from '../world/messages'

/** What tells people something: their own messages, and the platform's announcements to everybody. */
export default {
  homeApi: {
    noMessageNum: (call) => messagesOf(call).filter(({ isRead }) => !isRead).length,
    noNoticeNum: ({ world, me }) => unread(world, me.id).length,
    // An unknown company answers 0.
    companyNature: ({ world, query }) => world.companies.find(({ id }) => id === query.companyId)?.companyNature ?? 0,

    messagePageData(call) {
      const { clientId, isRead } = call.body
      // isRead is compared with undefined because false is a real filter: it asks for the unread
      // ones. An absent clientId matches every message.
      const found = messagesOf(call).filter(
        (message) => (!clientId || message.clientId === clientId) && (isRead === undefined || message.isRead === isRead),
      )
      // Paging comes before the conversion, so only the records of the page are converted while
      // the other paging fields pass through.
      const { records, ...rest } = call.page(found)
      return { ...rest, records: records.map(toRecord) }
    },
    messageIsRead(call) {
      const message = byId(messagesOf(call), call.query.id, '消息')
      message.isRead = true
      return toRecord(message)
    },
    messageSetRead(call) {
      for (const message of messagesOf(call)) message.isRead = true
      return null
    },
    messageDataIsRead: (call) => change(call, { isRead: true }),
    messageDataNotRead: (call) => change(call, { isRead: false }),
    messageDataDelete: (call) => change(call, { isDelete: true }),

    announcementData({ world, me, page }) {
      const { records, ...rest } = page(world.announcements)
      return { ...rest, records: records.map((announcement) => seenBy(me.id, announcement)) }
    },
    announcementDetails({ world, me, query }) {
      const announcement = byId(world.announcements, query.id, '公告')
      // The check keeps a person from being listed twice when they open the announcement again.
      if (!announcement.readBy.includes(me.id)) announcement.readBy.push(me.id)
      return seenBy(me.id, announcement)
    },
    noticeSetRead({ world, me }) {
      // unread leaves out announcements that list the person already, so nobody is added twice.
      for (const { readBy } of unread(world, me.id)) readBy.push(me.id)
      return null
    },
  },
} satisfies Handlers

/** The messages of the person in the company for which they act. */
const messagesOf = ({ world, me, company }: Call) =>
  world.messages.filter((message) => message.personId === me.id && message.companyId === (company?.id ?? '') && !message.isDelete)

/**
 * Names the fields one by one, so personId, companyId and the delete mark stay out of the answer.
 */
const toRecord = ({ id, messageContent, createTime, isRead, isCard }: World['messages'][number]) => ({
  id,
  messageContent,
  createTime,
  isRead: Number(isRead),
  isCard: Number(isCard),
})

/**
 * Goes through the caller's own messages and not through the ids sent, so foreign or unknown ids
 * have no effect. Deleting only sets a mark, after which messagesOf hides the message from every
 * handler here.
 */
function change(call: Call, to: { isRead: boolean } | { isDelete: true }): null {
  for (const message of messagesOf(call)) if (call.body.includes(message.id)) Object.assign(message, to)
  return null
}

const unread = (world: World, personId: string) => world.announcements.filter(({ readBy }) => !readBy.includes(personId))

/**
 * Takes readBy out of the answer, so a reader learns only whether they have read it themselves,
 * not who else has.
 */
const seenBy = (personId: string, { readBy, ...announcement }: Announcement) => ({
  ...announcement,
  isRead: Number(readBy.includes(personId)),
})
