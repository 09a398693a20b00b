/** Address of the gateway. Empty in a browser: the server that served the app passes the calls on. */
export const BASE_URL = import.meta.env.VITE_GATEWAY ?? ''

/** The platform's web site, for what the phone does not offer. */
export const WEBSITE = import.meta.env.VITE_WEBSITE || BASE_URL || location.origin
