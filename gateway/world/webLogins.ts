/** A web console that shows a code and waits for somebody to scan it. Its code reads "QVRA:" and the uuid. */
export interface WebLogin {
  uuid: string
  status: 'waiting' | 'used' | 'lapsed'
  personId?: string
}

export const seedWebLogins = (): WebLogin[] => [
  { uuid: 'console-1', status: 'waiting' },
  { uuid: 'console-2', status: 'lapsed' },
]
