// Everything that must hold before a change lands. `npm test -- login` leaves out the browser tests of other files; CONTRIBUTING.md has quicker ways.
import { mkdirSync, readFileSync, rmSync } from 'node:fs'
import { installBrowser, installPackages, servePreview, start } from './prepare.mjs'

const RESULTS = 'test-results'
const chosen = process.argv.slice(2)

installPackages()
process.env.CHROMIUM = installBrowser() ?? ''
// the browser's, or the sample gateway would live in another year than the app on New Year's Eve
process.env.TZ = 'Asia/Shanghai'
rmSync(RESULTS, { recursive: true, force: true })
mkdirSync(RESULTS, { recursive: true })

let passed = 0
let failed = 0

/** Runs one step and shows its output in one piece, so that steps can run side by side. */
function step(name, args) {
  const begun = Date.now()
  return new Promise((resolve) => {
    const child = start('npx', args, { env: { ...process.env, FORCE_COLOR: '0' } })
    let output = ''
    child.stdout.on('data', (text) => (output += text))
    child.stderr.on('data', (text) => (output += text))
    child.on('close', (code) => {
      console.log(`\n── ${name}: ${code === 0 ? 'ok' : 'FAILED'} (${Math.round((Date.now() - begun) / 1000)} s)`)
      if (code !== 0 || args.includes('test') || args.includes('vitest')) console.log(output.trim())
      resolve(code === 0)
    })
  })
}

/** A check without tests of its own counts as one. */
async function check(name, args) {
  const ok = await step(name, args)
  if (ok) passed++
  else failed++
  return ok
}

/** Adds the tests that a runner has written down; one that wrote nothing has failed. */
async function tests(name, args, file, count) {
  const ok = await step(name, args)
  try {
    const [good, bad] = count(JSON.parse(readFileSync(`${RESULTS}/${file}`, 'utf8')))
    passed += good
    failed += bad || (ok ? 0 : 1)
  } catch {
    failed++
  }
}

const unitTests = (name, folder) =>
  tests(
    name,
    ['vitest', 'run', `tests/${folder}`, '--reporter=dot', '--reporter=json', `--outputFile.json=${RESULTS}/${folder}.json`],
    `${folder}.json`,
    (report) => [report.numPassedTests, report.numFailedTests],
  )

async function browserTests() {
  if (!(await check('build', ['vite', 'build', '--logLevel', 'warn']))) return
  const server = await servePreview()
  process.env.TEST_URL = server.url
  await tests('browser tests', ['playwright', 'test', '--project=flows', ...chosen], 'flows.json', ({ stats }) => [
    stats.expected + stats.flaky,
    stats.unexpected,
  ])
  server.end()
}

async function otherTests() {
  await Promise.all([
    check('types', ['vue-tsc', '-b', 'tsconfig.json', 'tsconfig.app.json']),
    check('lint', ['eslint', '.', '--max-warnings', '0']),
    check('format', ['oxfmt', '--check', '.']),
    unitTests('unit tests', 'unit'),
  ])
  await unitTests('projects for phones', 'phone')
}

// the browser tests take longest, so they wait for the build alone
await Promise.all([browserTests(), otherTests()])

console.log(`\n${passed} passed, ${failed} failed`)
process.exitCode = failed ? 1 : 0
