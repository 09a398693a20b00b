import type { Handlers } from '../call'

/** What the forms of the enterprise assistant's orders offer. */
export default {
  orderApi: {
    /** The projects that the company's orders belong to. */
    projectList({ world, company }) {
      const orders = world.orders.filter(
        ({ buyerId, sellerId, projectCode }) => projectCode && [buyerId, sellerId].includes(company?.id ?? ''),
      )
      const projects = new Map(orders.map(({ projectCode, projectName }) => [projectCode, { id: projectCode, projectCode, projectName }]))
      return [...projects.values()]
    },
  },
} satisfies Handlers
