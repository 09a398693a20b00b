import type { Handlers } from '../call'
import { ownOrders } from '../views/orders'

/** What the forms of the enterprise assistant's orders offer. */
export default {
  orderApi: {
    /** The projects that the company's orders belong to. */
    projectList({ world, company }) {
      const orders = ownOrders(world, company).filter(({ projectCode }) => projectCode)
      const projects = new Map(orders.map(({ projectCode, projectName }) => [projectCode, { id: projectCode, projectCode, projectName }]))
      return [...projects.values()]
    },
  },
} satisfies Handlers
