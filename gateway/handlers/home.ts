/*
 * Serves the pictures, texts and captions of the home tab, the searchable news, and the
 * announcement that pops up. noticeWarn and knowNotice work as a pair over readBy: the first hands
 * out an unread announcement, the second marks it, so that the next noticeWarn moves on.
 */
import type { Handlers } from '../call'
import { byId } from '../find'
import { articles, CAPTIONS, INTRODUCTIONS, PAIN_POINTS, SERVICES } from '../world/home'
import { sampleFile } from '../world/files'

const PAIN_POINT = '1'

/** The home tab, and the news behind it. */
export default {
  homeApi: {
    guideData: () => (['guide1.png', 'guide2.png', 'guide3.png'] as const).map((file) => ({ imageUrl: sampleFile(file).fileUrl })),
    introductionData: () => INTRODUCTIONS,
    platformData: ({ query }) => (query.type === PAIN_POINT ? PAIN_POINTS : SERVICES),
    platformDataApp: () => [{ img: sampleFile('tools.png').fileUrl }],

    // after the last caption they begin anew
    captionsRoll({ query }) {
      // An unknown or absent lastId gives -1 + 1 = 0, the first caption. With five captions, the
      // third as lastId gives 3 and the fifth gives 5 % 5 = 0. Near the end fewer than querySize
      // may come back.
      const start = CAPTIONS.findIndex(({ id }) => id === query.lastId) + 1
      return CAPTIONS.slice(start % CAPTIONS.length).slice(0, Number(query.querySize))
    },
    // Without a title to search for, the empty text matches every article.
    informationData: ({ body, page }) =>
      page(articles().filter(({ informationTitle }) => informationTitle.includes(body.informationTitle ?? ''))),
    informationDetails: ({ query }) => byId(articles(), query.id, '资讯'),

    noticeWarn: ({ world, me }) =>
      world.announcements.find(({ announcementType, readBy }) => announcementType === 1 && !readBy.includes(me.id)) ?? null,
    knowNotice({ world, me, query }) {
      byId(world.announcements, query.id, '公告').readBy.push(me.id)
      return null
    },
  },
} satisfies Handlers
