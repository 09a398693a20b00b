import { loadEnv, type Plugin } from 'vite'

const CHAT = 'hybrid/html/index.html'

/** What a page may load and run. Pictures and films lie in object stores of any name. */
const policy = (rules: Record<string, string>) =>
  Object.entries(rules)
    .map((rule) => rule.join(' '))
    .join('; ')

const ownPages = (gateway: string) =>
  policy({
    'default-src': "'self'",
    'script-src': "'self'",
    // charts, films of pages and texts of the gateway carry their look with them
    'style-src': "'self' 'unsafe-inline'",
    'img-src': "'self' https: data: blob:",
    'media-src': "'self' https: blob:",
    // on a phone the native side loads files; in a browser the page does, from wherever they lie
    'connect-src': `'self' data: blob: ${gateway || 'https:'}`,
    'object-src': "'none'",
    // a page that is drawn as a picture names its own address
    'base-uri': "'self'",
    'form-action': "'none'",
  })

/** The chat's vendor runs a script there. The page has no origin of its own, and reaches nothing of the app. */
const chatPage = (widget: string) =>
  policy({
    'default-src': "'none'",
    'script-src': `'unsafe-inline' ${widget && new URL(widget).origin}`.trim(),
    'style-src': "'unsafe-inline' https:",
    'img-src': 'https: data: blob:',
    'font-src': 'https: data:',
    'media-src': 'https: blob:',
    'connect-src': 'https: wss:',
    'frame-src': 'https:',
  })

/** Gives every page of the built app its Content Security Policy. */
export function pagePolicies(): Plugin {
  let settings: Record<string, string> = {}
  return {
    name: 'page-policies',
    apply: 'build',
    enforce: 'post',
    configResolved({ mode, root }) {
      settings = loadEnv(mode, root, 'VITE_')
    },
    transformIndexHtml(_, { filename }) {
      const content = filename.endsWith(CHAT)
        ? chatPage(settings.VITE_CUSTOMER_SERVICE_WIDGET ?? '')
        : ownPages(settings.VITE_GATEWAY ?? '')
      return [{ tag: 'meta', attrs: { 'http-equiv': 'Content-Security-Policy', content }, injectTo: 'head-prepend' }]
    },
    /** A page without an origin gets no file of the app: the chat's page carries its script with it. */
    generateBundle(_, bundle) {
      const page = bundle[CHAT]
      const script = Object.values(bundle).find((file) => file.type === 'chunk' && file.facadeModuleId?.endsWith(CHAT))
      if (page?.type !== 'asset' || script?.type !== 'chunk') return this.error(`${CHAT} has not been built`)
      const code = script.code.replace(/^import\s*"[^"]+";/, '')
      if (/\bimport\b/.test(code.replaceAll('import.meta', ''))) this.error(`the script of ${CHAT} must stand alone`)
      page.source = String(page.source)
        .replace(/<script type="module"[^>]*><\/script>/, '')
        .replace(/<link rel="modulepreload"[^>]*>/, '')
        .replace('</body>', () => `<script>(() => {${code.replaceAll('</', '<\\/')}})()</script></body>`)
      delete bundle[script.fileName]
    },
  }
}
