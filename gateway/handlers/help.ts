/*
 * Lists the questions of one category and counts how often each is opened. The counter lives on
 * the shared question, so opening one can move it when the list is next sorted by num.
 */
import type { Handlers } from '../call'
import { byId } from '../find'
import { HELP_CATEGORIES } from '../world/help'

/** The user manual. */
export default {
  homeApi: {
    helpClassification: () => HELP_CATEGORIES,
    helpCenterData({ world, body }) {
      const { classificationId, numOrderby, updateTimeOrderby } = body
      // numOrderby wins over updateTimeOrderby for the direction, and its mere presence selects
      // num as the key; without it the update time decides.
      const turned = (numOrderby || updateTimeOrderby) === 'desc' ? -1 : 1
      // filter yields a new array, so sorting leaves the stored order alone.
      return world.helpQuestions
        .filter((question) => question.classificationId === classificationId)
        .sort((one, other) => turned * (numOrderby ? one.num - other.num : one.updateTime.localeCompare(other.updateTime)))
    },
    helpCenterDetails({ world, query }) {
      const question = byId(world.helpQuestions, query.id, '问题')
      question.num++
      return question
    },
  },
} satisfies Handlers
