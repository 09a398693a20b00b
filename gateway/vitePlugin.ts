import { existsSync, readFileSync } from 'node:fs'
import { basename, extname } from 'node:path'
import { getRequestListener } from '@hono/node-server'
import type { Hono } from 'hono'
import { createServer, type Connect, type Plugin, type ViteDevServer } from 'vite'

/** Answers the calls of the app inside the server that serves it, in development and in the preview of a build. */
export function sampleGateway(): Plugin {
  return {
    name: 'sample-gateway',
    configureServer: (server) => void server.middlewares.use(answerWith(async () => server)),
    configurePreviewServer(preview) {
      preview.middlewares.use(keepFiles(`${preview.config.build.outDir}/assets`))
      // the preview serves built files only; the gateway's source needs a server that can read it
      let reader: Promise<ViteDevServer> | undefined
      preview.middlewares.use(
        answerWith(
          () =>
            (reader ??= createServer({
              server: { middlewareMode: true, hmr: false, ws: false, watch: null },
              optimizeDeps: { noDiscovery: true, include: [] },
              appType: 'custom',
              logLevel: 'warn',
            })),
        ),
      )
      preview.httpServer.on('close', () => void reader?.then((server) => server.close()))
    },
  }
}

/** Reads each built file once. Its name says what is in it, so browsers may keep it, too. */
function keepFiles(folder: string): Connect.NextHandleFunction {
  const types: Record<string, string> = { '.js': 'text/javascript', '.css': 'text/css' }
  const files = new Map<string, Buffer>()
  return (request, response, next) => {
    const name = request.url?.startsWith('/assets/') ? basename(request.url) : ''
    const type = types[extname(name)]
    if (!type || !existsSync(`${folder}/${name}`)) return next()
    const file = files.get(name) ?? readFileSync(`${folder}/${name}`)
    files.set(name, file)
    response.writeHead(200, { 'Content-Type': type, 'Cache-Control': 'max-age=31536000, immutable' }).end(file)
  }
}

function answerWith(reader: () => Promise<ViteDevServer>): Connect.NextHandleFunction {
  let gateway: Hono | undefined

  /** Loads anew whatever has changed since the last call, so that an edited handler answers at once. */
  async function current(): Promise<Hono> {
    try {
      gateway = (await (await reader()).ssrLoadModule('/gateway/app.ts')).gateway as Hono
    } catch (error) {
      // somebody is in the middle of an edit: the last working state goes on
      console.error('the sample gateway cannot be loaded', error)
      if (!gateway) throw error
    }
    return gateway
  }

  const listener = getRequestListener(
    async (request) => {
      try {
        return await (await current()).fetch(request)
      } catch (error) {
        return Response.json({ isSuccess: false, code: 500, message: `样例网关无法启动：${error}` })
      }
    },
    { overrideGlobalObjects: false },
  )
  return (request, response, next) => (request.url?.startsWith('/qvra-') ? void listener(request, response) : next())
}
