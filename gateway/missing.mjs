// Lists the functions of the client that the sample gateway does not answer yet. `npm run gateway:missing -- todoApi` narrows it.
import { createServer } from 'vite'

const part = process.argv[2] ?? ''
const server = await createServer({
  server: { middlewareMode: true, hmr: false, ws: false, watch: null },
  appType: 'custom',
  logLevel: 'error',
})
const { missing } = await server.ssrLoadModule('/gateway/handlers/index.ts')
const names = missing.filter((name) => name.includes(part))
console.log([...names, `${names.length} functions without a handler`].join('\n'))
await server.close()
