/** As `capacitor.config.json` says. */
declare const __APP__: { version: string; versionCode: number }

interface ImportMetaEnv {
  /** Address of the gateway without a trailing slash; empty means the server that served the app. */
  readonly VITE_GATEWAY?: string
  /** "true" once the native projects hold the push service's own configuration. */
  readonly VITE_PUSH?: string
  /** Configuration id of the customer-service chat. */
  readonly VITE_CUSTOMER_SERVICE_ID?: string
  /** Address of the script that the vendor of that chat provides, https. */
  readonly VITE_CUSTOMER_SERVICE_WIDGET?: string
  /** Address of the film that presents the platform, in an object store that also makes pictures of films. */
  readonly VITE_INTRO_VIDEO?: string
  /** Address of the platform's web site, https, without a trailing slash. */
  readonly VITE_WEBSITE?: string
}

declare module '@vant/touch-emulator'
