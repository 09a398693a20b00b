import { Hono, type Context } from 'hono'
import { getCookie } from 'hono/cookie'
import { endpoints, namesOf } from './catalogue'
import type { Forms } from './forms'
import { catchUp } from './flows/later'
import { offCatalogue } from './offCatalogue'
import { resetSandbox, sandbox, type Outcome } from './sandbox'

const worldName = (context: Context) => getCookie(context, 'sampleWorld')

/** Calls for tests: what the client has sent, and how the next calls end. */
export const control = new Hono()

control.post('/reset', (context) => {
  resetSandbox(worldName(context))
  return context.json({})
})

control.post('/next', async (context) => {
  const outcome = await context.req.json<Outcome>()
  const known = outcome.call === '*' || [...endpoints, ...Object.values(offCatalogue)].some(({ call }) => call === outcome.call)
  if (!known) return context.text(`there is no function ${outcome.call}`, 400)
  sandbox(worldName(context)).outcomes.push(outcome)
  return context.json({})
})

/** Lets the moment pass that things take which nobody does on the phone. */
control.post('/moment', (context) => {
  catchUp(sandbox(worldName(context)).world, Infinity)
  return context.json({})
})

/** Holds until the next one: `{}` is as usual again. */
control.post('/forms', async (context) => {
  sandbox(worldName(context)).forms = await context.req.json<Forms>()
  return context.json({})
})

/** All calls of this world in their order; `?call=` gives those of one function. */
control.get('/calls', (context) => {
  const call = context.req.query('call')
  const { calls } = sandbox(worldName(context))
  return context.json(call ? calls.filter((sent) => namesOf(sent.call).includes(call)) : calls)
})

/** The stand-in for the face check tells that the person has gone through it. */
control.post('/face', async (context) => {
  const { certifyId } = await context.req.json<{ certifyId: string }>()
  sandbox(worldName(context)).world.finishedFaces.push(certifyId)
  return context.json({})
})
