// Makes the app for a phone: npm run phone -- android, or ios. "--built" takes the build that is there.
import { copyFileSync, existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { loadEnv } from 'vite'
import * as android from './androidFiles.mjs'
import * as ios from './iosFiles.mjs'
import { installPackages, run } from './prepare.mjs'

const [system, ...options] = process.argv.slice(2)
const { appName, app } = JSON.parse(readFileSync('capacitor.config.json', 'utf8'))
const settings = loadEnv('production', process.cwd(), 'VITE_')
const push = settings.VITE_PUSH === 'true'
const facts = { ...app, name: appName, push }

function stop(reason) {
  console.error(`\n${reason}`)
  process.exit(1)
}

const read = (path) => (existsSync(path) ? readFileSync(path, 'utf8') : '')

/** Changes a file of the project where that is needed, and gives its text. */
function edit(path, change, more = {}) {
  const former = read(path)
  const text = change(former, { ...facts, ...more })
  if (text === former) return text
  mkdirSync(dirname(path), { recursive: true })
  writeFileSync(path, text)
  console.log(`  ${path}`)
  return text
}

const ANDROID = 'android/app/src/main'
const IOS = 'ios/App/App'
const GOOGLE_SERVICES = 'google-services.json'

const systems = {
  android: {
    edit() {
      edit(`${ANDROID}/AndroidManifest.xml`, android.manifest)
      edit(`${ANDROID}/res/xml/data_extraction_rules.xml`, android.extractionRules)
      edit(`${ANDROID}/res/drawable/ic_notification.xml`, android.notificationIcon)
      edit(`${ANDROID}/res/values/strings.xml`, android.strings)
      edit(`${ANDROID}/res/values/styles.xml`, android.styles)
      edit('android/app/build.gradle', android.buildGradle)
      if (push) copyFileSync(GOOGLE_SERVICES, `android/app/${GOOGLE_SERVICES}`)
      // without the file that it is a copy of, it may be the only one that the owner has
      else if (existsSync(GOOGLE_SERVICES)) rmSync(`android/app/${GOOGLE_SERVICES}`, { force: true })
    },
  },
  ios: {
    edit() {
      // its package names a folder of tests that it comes without, and Xcode may refuse all packages for that
      mkdirSync('node_modules/@capacitor-community/file-opener/ios/PluginTests', { recursive: true })
      edit(`${IOS}/Info.plist`, ios.infoPlist)
      const entitled = edit(`${IOS}/App.entitlements`, ios.entitlements).includes('<key>')
      edit('ios/App/App.xcodeproj/project.pbxproj', ios.xcodeProject, { entitled })
      edit(`${IOS}/PrivacyInfo.xcprivacy`, ios.privacyInfo)
      edit(`${IOS}/AppDelegate.swift`, ios.appDelegate)
      edit(`${IOS}/SceneDelegate.swift`, ios.sceneDelegate)
      edit(`${IOS}/Base.lproj/Main.storyboard`, ios.storyboard)
    },
  },
}

const chosen = systems[system] ?? stop('Which phone? npm run phone -- android, or npm run phone -- ios')
if (!/^https:\/\/[^/]+$/.test(settings.VITE_GATEWAY ?? '')) {
  stop('The app needs to know its gateway. Write its address into .env.local, for instance VITE_GATEWAY=https://gateway.example.com')
}
if (push && system === 'android' && !existsSync(GOOGLE_SERVICES)) {
  stop(
    `Push is on, and Android ends the app without ${GOOGLE_SERVICES}. Put that file beside package.json, or take VITE_PUSH out of .env.local.`,
  )
}

const must = (done) => done || stop('That did not work; the reason stands above.')
const cap = (...words) => must(run('npm', ['run', '--silent', 'cap', '--', ...words]))

installPackages()
if (!options.includes('--built')) must(run('npm', ['run', 'build']))
else {
  // an older version would ask for its update for ever, and one for another gateway would reach nobody
  const page = read('dist/index.html')
  const isOurs = page.includes(`content="${app.version} (${app.versionCode})"`) && page.includes(`${settings.VITE_GATEWAY};`)
  if (!isOurs) stop('The build in dist is of another version, or for another gateway. Leave out "--built" to make a new one.')
}
if (!existsSync(system)) cap('add', system)

// the icon of the browser version, large enough for every picture; what lies beside the project tells whether it has changed
const logo = readFileSync('public/icon.svg', 'utf8').replace('<svg ', '<svg width="1024" height="1024" ')
const pictures = `${system}/pictures`
if (read(`${pictures}/logo.svg`) !== logo) {
  mkdirSync(pictures, { recursive: true })
  writeFileSync(`${pictures}/logo.svg`, logo)
  const colours = { icon: '#2780fc', splash: '#ffffff' }
  const grounds = Object.entries(colours).flatMap(([picture, colour]) =>
    ['', 'Dark'].flatMap((mode) => [`--${picture}BackgroundColor${mode}`, colour]),
  )
  const draw = ['-y', '@capacitor/assets@4.0.0', 'generate', `--${system}`, '--assetPath', pictures, ...grounds]
  if (!run('npx', draw, { stdio: ['ignore', 'ignore', 'inherit'] })) {
    rmSync(pictures, { recursive: true })
    stop('The pictures could not be drawn.')
  }
  console.log('  icon and launch pictures')
}

chosen.edit()
cap('sync', system)
console.log(`
${appName} ${app.version} for ${system} is ready.
  npm run cap -- open ${system}    opens it in ${system === 'ios' ? 'Xcode' : 'Android Studio'}, from where it goes onto a phone
`)
