/** A web console that shows a code and waits for somebody to scan it. Its code reads "uuid=console-1". */
export interface WebLogin {
  uuid: string
  status: 'waiting' | 'used' | 'lapsed'
  personId?: string
}

export const seedWebLogins = (): WebLogin[] => [
  { uuid: 'console-1', status: 'waiting' },
  { uuid: 'console-2', status: 'lapsed' },
]
