import { spawn, spawnSync } from 'node:child_process'
import { once } from 'node:events'
import { existsSync, lstatSync, readFileSync } from 'node:fs'
import { createServer } from 'node:net'
import { delimiter, join } from 'node:path'

/** Runs a command in view of the user and gives whether it succeeded. */
export function run(command, args, options = {}) {
  return spawnSync(command, args, { stdio: 'inherit', ...options }).status === 0
}

const SIGNALS = { SIGINT: 130, SIGTERM: 143, SIGHUP: 129 }

/** Starts a program that ends together with this one, however that ends. */
export function start(command, args, options = {}) {
  for (const [signal, code] of Object.entries(SIGNALS)) {
    if (process.listenerCount(signal) === 0) process.on(signal, () => process.exit(code))
  }
  // a group of its own, so that what it starts ends too
  const child = spawn(command, args, { detached: true, ...options })
  const end = () => {
    try {
      process.kill(-child.pid)
    } catch {
      // it has ended by itself
    }
  }
  process.on('exit', end)
  child.on('close', () => process.off('exit', end))
  return Object.assign(child, { end })
}

async function freePort() {
  const server = createServer().listen(0)
  await once(server, 'listening')
  const { port } = server.address()
  server.close()
  await once(server, 'close')
  return port
}

/** Serves the built app with its sample gateway on a free port, until `end`. */
export async function servePreview() {
  const port = await freePort()
  const server = start('node', ['node_modules/vite/bin/vite.js', 'preview'], { env: { ...process.env, PORT: String(port) } })
  await Promise.race([once(server.stdout, 'data'), once(server, 'close')])
  return { url: `http://localhost:${port}`, end: server.end }
}

/** Installs the packages where they are missing or older than the lock file asks for. */
export function installPackages() {
  const installed = 'node_modules/.package-lock.json'
  if (existsSync(installed) && sameVersions(installed)) return
  // npm would empty the folder that the link leads to, and install the packages here
  if (lstatSync('node_modules', { throwIfNoEntry: false })?.isSymbolicLink()) {
    console.error('node_modules is a link, and the packages there are not those of package-lock.json. Run npm ci where it leads to.')
    process.exit(1)
  }
  console.log('Installing packages …')
  // in a folder that has just been cleared away, npm would take the project around it, and empty that
  if (!run('npm', ['ci', '--prefix', '.', '--no-audit', '--no-fund'])) process.exit(1)
}

function sameVersions(installed) {
  const packages = (file) => JSON.parse(readFileSync(file, 'utf8')).packages
  const here = packages(installed)
  // packages for other systems are in the lock file, but not installed
  return Object.entries(packages('package-lock.json')).every(
    ([path, wanted]) => path === '' || wanted.optional || here[path]?.version === wanted.version,
  )
}

// the one without windows comes first: it does the same work in two thirds of the time
const BROWSERS = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']
const MAC_BROWSERS = ['/Applications/Google Chrome.app/Contents/MacOS/Google Chrome', '/Applications/Chromium.app/Contents/MacOS/Chromium']

/** Path of a browser for the tests. CHROMIUM names another one. */
export function findBrowser() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const folders = (process.env.PATH ?? '').split(delimiter)
  return [...BROWSERS.flatMap((name) => folders.map((folder) => join(folder, name))), ...MAC_BROWSERS].find((path) => existsSync(path))
}

/** Installs the system's Chromium where there is no browser. */
export function installBrowser() {
  const found = findBrowser()
  if (found) return found
  console.log('Installing a browser for the tests …')
  if (process.platform === 'darwin') run('brew', ['install', '--cask', 'chromium'])
  else {
    const apt = (...args) => (process.getuid?.() === 0 ? run('apt-get', args) : run('sudo', ['apt-get', ...args]))
    apt('update', '-qq')
    apt('install', '-y', '-qq', 'fonts-wqy-microhei')
    // older systems have only the whole browser
    if (!apt('install', '-y', '-qq', 'chromium-headless-shell')) apt('install', '-y', '-qq', 'chromium')
  }
  const browser = findBrowser()
  if (!browser) console.error('No Chromium could be installed. Install one, or name it in CHROMIUM.')
  return browser
}
