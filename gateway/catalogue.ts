import { apis } from '@/api'
import { WrongCall } from './refuse'

/** One endpoint function of the client, with the request that it sends. */
export interface Endpoint {
  /** "todoApi.needDetails" */
  call: string
  method: string
  path: string
  queryKeys: readonly string[]
  /** The query is made from the body, with any of its keys. */
  anyQuery?: boolean
  /** The client sends its token along. */
  auth: boolean
}

/** Calls of visitors: the client sends its token with them, but there is none before the login. */
const VISITOR_CALLS = [
  'initPersonFace',
  'resultPersonFace',
  'guideData',
  'swiperData',
  'introductionData',
  'platformData',
  'platformDataApp',
  'industryData',
  'informationData',
  'informationDetails',
  'projectData',
  'projectDetails',
  'roleInfoData',
  'helpClassification',
  'helpCenterData',
  'helpCenterDetails',
] as const

export type VisitorCall = (typeof VISITOR_CALLS)[number]

export const endpoints: Endpoint[] = Object.entries(apis).flatMap(([module, functions]) =>
  Object.entries(functions).map(([name, { endpoint }]) => ({ call: `${module}.${name}`, ...endpoint })),
)

/** All functions that send this request: two names may share one endpoint, each with its own query and token rule. */
const byRequest = new Map<string, Endpoint[]>()
for (const endpoint of endpoints) {
  const request = `${endpoint.method} ${endpoint.path}`
  byRequest.set(request, [...(byRequest.get(request) ?? []), endpoint])
}

export const isForVisitors = ({ call }: Endpoint) => (VISITOR_CALLS as readonly string[]).includes(call.split('.')[1]!)

/** All names that reach the endpoint of this function, its own among them. */
export function namesOf(call: string): string[] {
  const sharing = [...byRequest.values()].find((functions) => functions.some((endpoint) => endpoint.call === call))
  return sharing?.map((endpoint) => endpoint.call) ?? [call]
}

/** The endpoint function that must have sent this request. Refuses what no function sends. */
export function findEndpoint(method: string, path: string, keys: string[], hasToken: boolean): Endpoint {
  const sharing = byRequest.get(`${method} ${path}`)
  if (!sharing) throw new WrongCall(`没有这个接口：${method} ${path}`, 404)

  const unknown = ({ queryKeys, anyQuery }: Endpoint) => (anyQuery ? [] : keys.filter((key) => !queryKeys.includes(key)))
  const fitting = sharing.filter((endpoint) => unknown(endpoint).length === 0)
  if (!fitting.length) throw new WrongCall(`${sharing[0]!.call} 没有查询参数 ${unknown(sharing[0]!).join('、')}`, 400)

  const allowed = fitting.filter((endpoint) => hasToken || !endpoint.auth || isForVisitors(endpoint))
  if (!allowed.length) throw new WrongCall(`请先登录（${fitting[0]!.call} 没有带登录信息）`, 401)

  const closeness = ({ queryKeys, auth }: Endpoint) => Number(queryKeys.length === keys.length) + Number(auth === hasToken)
  return allowed.reduce((best, endpoint) => (closeness(endpoint) > closeness(best) ? endpoint : best))
}
