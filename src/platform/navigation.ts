import { computed, shallowReactive, shallowRef } from 'vue'
import type { PagePath, StackPath, TabPath } from '@/routes'
import { parseAddress, toQuery, type Query, type QueryInput } from './address'
import { createPage, run, type LivePage } from './livePage'
import type { Route } from './route'

/** How long a page slides in or out, as in the styles of the page frame, if anything may move at all. */
export const slideTime = () => (matchMedia('(prefers-reduced-motion: reduce)').matches ? 0 : 250)

/** Waits until a page that has just been opened or closed stands still. */
export const slid = () => new Promise<void>((resolve) => setTimeout(resolve, slideTime()))

const table = new Map<string, Route>()
/** Taps that came before all pages were known; none waits afterwards. */
let waiting: (() => void)[] | undefined = []

/** Makes pages known. `all` tells that no more will come. */
export function addPages(pages: readonly Route[], all = false): void {
  for (const route of pages) table.set(route.path, route)
  if (!all) return
  const acts = waiting ?? []
  waiting = undefined
  for (const act of acts) act()
}

/** Does it now, or as soon as the page is known. */
function whenKnown(path: string, act: () => boolean): boolean {
  if (!waiting || table.has(path)) return act()
  waiting.push(act)
  return true
}

/** The pages through which the user has come, the open one last. Never empty once the app has started. */
const stack = shallowRef<readonly LivePage[]>([])

/** Every page that is drawn: the stack, the tab pages beside it, and pages that are sliding out. */
export const livePages = shallowReactive<LivePage[]>([])

export const currentPage = computed(() => stack.value[stack.value.length - 1])
export const canGoBack = computed(() => stack.value.length > 1)

/**
 * How a page is drawn: so many pages lie under it, and it is in front, the next one below, or further away. A page that has
 * been closed is leaving, while a tab page only goes away.
 */
export function standOf(page: LivePage): { depth: number; layer: 'front' | 'next' | 'away' | 'leaving' } {
  const depth = stack.value.indexOf(page)
  if (depth < 0) return { depth: stack.value.length, layer: page.route.tab === undefined ? 'leaving' : 'away' }
  const above = stack.value.length - 1 - depth
  return { depth, layer: above === 0 ? 'front' : above === 1 ? 'next' : 'away' }
}

/** Whether the user looks at this page, or can go back to it. */
const isOpen = (page: LivePage) => stack.value.includes(page)

/** The pages to which the user can go back from this one, the nearest first. */
export const pagesUnder = (page: LivePage): LivePage[] => stack.value.slice(0, Math.max(0, stack.value.indexOf(page))).reverse()

/** Opens a page on top of the current one. Like all of these it gives false, and changes nothing, for an unknown path. */
export function open(path: StackPath, query?: QueryInput): boolean {
  return whenKnown(path, () => push(find(path, false), toQuery(query)))
}

/**
 * Opens a ready-made address ("/pages/…?id=7"), as push messages and application tiles carry it.
 * A tab page cannot stand on another page: it is switched to, or made anew where it is told something.
 */
export function openAddress(address: string): boolean {
  const { path, query } = parseAddress(address)
  return whenKnown(path, () => {
    const route = find(path)
    if (route?.tab === undefined) return push(route, query)
    return Object.keys(query).length ? relaunch(route.path as TabPath, query) : switchTab(route.path as TabPath)
  })
}

/** Opens the page that follows an act on top of that of the act. Users who have left it stay where they are: this gives false. */
export const leadOn = (from: LivePage, path: StackPath, query?: QueryInput): boolean => currentPage.value === from && open(path, query)

/**
 * The same, but instead of the page of the act, to which nobody shall come back. So that page also closes when another one
 * covers it, as from a push message.
 */
export function replace(from: LivePage, path: StackPath, query?: QueryInput): boolean {
  if (currentPage.value !== from) {
    if (table.has(path)) close(from)
    return false
  }
  return whenKnown(path, () => {
    const route = find(path, false)
    if (!route) return false
    show([...stack.value.slice(0, -1), createPage(route, toQuery(query), false)])
    return true
  })
}

/** Closes every page and starts again with this one. */
export function relaunch(path: PagePath, query?: QueryInput): boolean {
  return whenKnown(path, () => {
    const route = find(path)
    if (!route) return false
    show([createPage(route, toQuery(query), false)], { keepTabs: false })
    return true
  })
}

/** Shows a tab page as it was left, and closes everything that stands on the tabs. */
export function switchTab(path: TabPath): boolean {
  return whenKnown(path, () => {
    const route = find(path, true)
    if (!route) return false
    show([livePages.find((page) => page.route === route) ?? createPage(route, {}, false)])
    return true
  })
}

/** Closes pages, but never the last one. */
export function back(count = 1): void {
  const left = stack.value.slice(0, Math.max(1, stack.value.length - count))
  if (left.length < stack.value.length) show(left, { slideOut: true })
}

/** Closes a page that is done with, also below one that the user has opened since. */
export function close(page: LivePage): void {
  if (page === currentPage.value) back()
  else if (isOpen(page)) show(stack.value.filter((other) => other !== page))
}

/**
 * The user's own way back: title arrow, back key, browser, edge swipe. A page may hold it by answering false.
 * "bottom" means that there is nothing to go back to, so the back key of a phone leaves the app.
 */
export async function goBack(): Promise<'held' | 'closed' | 'bottom'> {
  const page = currentPage.value
  if ((await run(page, 'back')).includes(false)) return 'held'
  // a second tap, made while the page was being asked, closes no second page
  if (page !== currentPage.value) return 'closed'
  if (!canGoBack.value) return 'bottom'
  back()
  return 'closed'
}

/**
 * Follows an act that has changed something. If the user has gone back from its page meanwhile, the page that they look at
 * has read itself too early, and does so again.
 */
export function showChanges(actedOn: LivePage): void {
  const page = currentPage.value
  if (page && page.key < actedOn.key && !isOpen(actedOn)) void run(page, 'show')
}

function push(route: Route | undefined, query: Query): boolean {
  if (!route) return false
  show([...stack.value, createPage(route, query, true)])
  return true
}

/** Finds a page in the route table. `tab` tells which kind may be used here. */
function find(path: string, tab?: boolean): Route | undefined {
  const route = table.get(path)
  if (!route) console.warn(`no page has the path ${path}`)
  else if (tab !== undefined && tab !== (route.tab !== undefined)) console.warn(`${path} is ${tab ? 'not ' : ''}a tab page`)
  else return route
  return undefined
}

function show(next: readonly LivePage[], { keepTabs = true, slideOut = false } = {}): void {
  const before = currentPage.value
  stack.value = next
  for (const page of [...livePages]) {
    if (next.includes(page) || (keepTabs && page.route.tab !== undefined)) continue
    const wait = slideOut && page === before ? slideTime() : 0
    if (wait) setTimeout(() => drop(page), wait)
    else drop(page)
  }
  for (const page of next) if (!livePages.includes(page)) livePages.push(page)
  if (before === currentPage.value) return
  void run(before, 'hide')
  // a page that has just been made does its first "show" when it has mounted
  void run(currentPage.value, 'show')
}

function drop(page: LivePage): void {
  const index = livePages.indexOf(page)
  if (index >= 0) livePages.splice(index, 1)
}
