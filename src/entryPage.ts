import type { Route } from '@/platform/route'

/** Where the app starts. The other pages are in routes.ts, which is loaded once this one can be seen. */
export const entryPage = {
  path: 'pages/transaction/index',
  title: '',
  tab: 0,
  pullDown: true,
  guests: true,
  view: () => import('@/pages/transaction/index.vue') as Promise<unknown>,
} as const satisfies Route
