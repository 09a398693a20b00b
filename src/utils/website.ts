import { BASE_URL } from '@/request/http'

/** The platform's web site, for what the phone does not offer. */
export const WEBSITE = import.meta.env.VITE_WEBSITE || BASE_URL || location.origin
