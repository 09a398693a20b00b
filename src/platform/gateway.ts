/** Address of the gateway. Empty in a browser, where the server of the app passes the calls on. */
export const BASE_URL = import.meta.env.VITE_GATEWAY ?? ''

/** The platform's web site, for everything that the app doesn't offer. */
export const WEBSITE = import.meta.env.VITE_WEBSITE || BASE_URL || location.origin
