/*
 * Runs `scripts/phone.mjs` in a copy of this project and reads the Android and iOS projects that
 * it writes. `beforeAll` lays out the copy once and `makePhone` starts the program there, with a
 * small page in place of the built app. The tests share that folder and build on each other:
 * refused builds come before there is an Android project, and the later iOS tests read and edit
 * what the earlier ones left. They therefore have to run in the order in which they stand.
 */
import { spawn, spawnSync } from 'node:child_process'
import { cpSync, existsSync, mkdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { beforeAll, describe, expect, it } from 'vitest'
import { sceneDelegate } from '../../scripts/iosFiles.mjs'

const PLACE = 'test-results/phone'
/**
 * Stands both in the page's policy and in the settings given to the program; a build is accepted
 * when the two agree.
 */
const GATEWAY = 'https://gateway.test'
const read = (path: string) => readFileSync(`${PLACE}/${path}`, 'utf8')
/** Changes a file as its owner does, in Android Studio or Xcode. */
const edit = (path: string, from: string | RegExp, to: string) => writeFileSync(`${PLACE}/${path}`, read(path).replace(from, to))

/**
 * Read from the same file that is copied into the test project, so the page below matches it
 * whatever the current version is.
 */
const { version, versionCode } = JSON.parse(readFileSync('capacitor.config.json', 'utf8')).app as { version: string; versionCode: number }

/** Stands in for the app. As in a real build, its head says what has been built. */
const PAGE = `<!doctype html><html><head>
<meta http-equiv="Content-Security-Policy" content="connect-src 'self' ${GATEWAY}; object-src 'none'" />
<meta name="version" content="${version} (${versionCode})" />
</head><body></body></html>`

/** Runs the program in a project like this one, with a page in place of the whole app. */
function makePhone(system: string, settings: Record<string, string> = {}): Promise<{ code: number | null; said: string }> {
  return new Promise((done) => {
    // The settings come last and win over the environment. An empty `VITE_GATEWAY` thus hides one
    // that is set on the machine.
    const child = spawn('node', ['scripts/phone.mjs', system, '--built'], { cwd: PLACE, env: { ...process.env, ...settings } })
    let said = ''
    child.stdout.on('data', (text) => (said += text))
    child.stderr.on('data', (text) => (said += text))
    // `close` comes after both streams have ended, so `said` is complete. A failing program does
    // not reject the promise; its exit code is for the test to judge.
    child.on('close', (code) => done({ code, said }))
  })
}

beforeAll(() => {
  // Also clears the projects of an earlier run, as one test expects that no `android` folder
  // exists.
  rmSync(PLACE, { recursive: true, force: true })
  mkdirSync(`${PLACE}/dist`, { recursive: true })
  for (const name of ['package.json', 'package-lock.json', 'capacitor.config.json', 'public', 'scripts']) {
    cpSync(name, `${PLACE}/${name}`, { recursive: true })
  }
  // The target has to be absolute: a relative one would be looked up from the folder of the link.
  symlinkSync(resolve('node_modules'), `${PLACE}/node_modules`)
  writeFileSync(`${PLACE}/dist/index.html`, PAGE)
})

it.each([
  ['a link leads to them', ['package.json', 'package-lock.json', 'node_modules']],
  ['the project within has been cleared away', []],
])('the packages of the project around are left alone when %s', (_, kept) => {
  const around = `${PLACE}/around`
  rmSync(around, { recursive: true, force: true })
  // The lock file written below lists no packages, so an `npm ci` that ended up in this folder
  // would clear `vue` away. Its survival shows that nothing was installed here.
  mkdirSync(`${around}/node_modules/vue`, { recursive: true })
  mkdirSync(`${around}/within`)
  const project = { name: 'around', version: '1.0.0' }
  writeFileSync(`${around}/package.json`, JSON.stringify(project))
  writeFileSync(`${around}/package-lock.json`, JSON.stringify({ ...project, lockfileVersion: 3, packages: { '': project } }))
  // The target counts from `within`, where the link lies, so `../package.json` is the file of the
  // project around.
  for (const name of kept) symlinkSync(`../${name}`, `${around}/within/${name}`)
  const program = `import { installPackages } from '${resolve('scripts/prepare.mjs')}'; installPackages()`
  const { status } = spawnSync('node', ['--input-type=module', '-e', program], { cwd: `${around}/within` })
  expect(existsSync(`${around}/node_modules/vue`)).toBe(true)
  // It has to stop with an error, not pass over the installation in silence.
  expect(status).toBe(1)
})

/** Width and height stand at a fixed place in a PNG. */
function sizeOf(path: string): number[] {
  const picture = readFileSync(`${PLACE}/${path}`)
  // The signature takes 8 bytes, then the first chunk has 4 for its length and 4 for its type: 8 +
  // 4 + 4 = 16. The width fills bytes 16 to 19 and the height follows at 20, both with the highest
  // byte first.
  return [picture.readUInt32BE(16), picture.readUInt32BE(20)]
}

describe('the projects for phones', () => {
  it('say what is missing when nobody has named the gateway', async () => {
    const { code, said } = await makePhone('android', { VITE_GATEWAY: '' })
    expect(code).toBe(1)
    expect(said).toContain('VITE_GATEWAY=https://')
  })

  it.each([
    ['another version', `(${versionCode})`, `(${versionCode - 1})`],
    ['another gateway', GATEWAY, 'https:'],
  ])('take no build of %s', async (_, ours, other) => {
    edit('dist/index.html', ours, other)
    const { code, said } = await makePhone('android', { VITE_GATEWAY: GATEWAY })
    // Put back before anything is checked, so that a failure here does not spoil the page for the
    // tests that follow.
    writeFileSync(`${PLACE}/dist/index.html`, PAGE)
    expect(code).toBe(1)
    expect(said).toContain('Leave out "--built"')
    expect(existsSync(`${PLACE}/android`)).toBe(false)
  })

  it('Android: this version, its permissions and pictures, and no way out for the data', { timeout: 300_000 }, async () => {
    writeFileSync(`${PLACE}/google-services.json`, '{}')
    const first = await makePhone('android', { VITE_GATEWAY: GATEWAY, VITE_PUSH: 'true' })
    // The second argument makes a failure print what the program said.
    expect(first.code, first.said).toBe(0)
    expect(read('android/app/google-services.json')).toBe('{}')
    const manifest = read('android/app/src/main/AndroidManifest.xml')
    // Each part is compared letter by letter, including the order of attributes.
    // `tools:node="remove"` keeps out a permission that a library's manifest would otherwise bring
    // in.
    for (const part of [
      'allowBackup="false"',
      'usesCleartextTraffic="false"',
      'requestLegacyExternalStorage="true"',
      'screenOrientation="portrait"',
      'taskAffinity=""',
      'permission.CAMERA" />',
      'permission.WRITE_EXTERNAL_STORAGE" android:maxSdkVersion="29" />',
      'permission.SCHEDULE_EXACT_ALARM" tools:node="remove" />',
    ]) {
      expect(manifest).toContain(part)
    }
    // Just one component may be started by other apps; the launcher needs that one.
    expect(manifest.match(/exported="true"/g)).toHaveLength(1)
    // without it, Android finds no camera for a photo
    expect(manifest).toMatch(/<queries>\s*<intent>\s*<action android:name="android.media.action.IMAGE_CAPTURE" \/>/)
    expect(manifest).toMatch(/default_notification_icon"\s+android:resource="@drawable\/ic_notification"/)
    expect(read('android/app/src/main/res/drawable/ic_notification.xml')).toContain('<vector')
    const styles = read('android/app/src/main/res/values/styles.xml')
    expect(styles).toMatch(
      /"AppTheme.NoActionBar" parent="Theme.AppCompat.Light.NoActionBar">\s*<item name="android:windowBackground">@android:color\/white</,
    )
    expect(styles).toMatch(/"AppTheme.NoActionBarLaunch"[^>]*>\s*<item name="windowSplashScreenBackground">@android:color\/white</)
    // The exclusion has to stand first in the section for moving to a new phone, so that the app's
    // files are not carried over.
    expect(read('android/app/src/main/res/xml/data_extraction_rules.xml')).toMatch(/<device-transfer>\s*<exclude domain="root"/)
    expect(read('android/app/build.gradle')).toMatch(new RegExp(`versionCode ${versionCode}\\s+versionName "${version}"`))
    // Launcher icons measure 48 pixels at the base density, and xxxhdpi is four times that: 4 × 48
    // = 192.
    expect(sizeOf('android/app/src/main/res/mipmap-xxxhdpi/ic_launcher.png')).toEqual([192, 192])

    // without push messages, nothing of them stays behind; a permission is as the settings say
    edit('android/app/src/main/AndroidManifest.xml', ' android:maxSdkVersion="29"', '')
    // This run puts the limit back and drops the push file. The next one has the same settings and
    // must find nothing left to change under `android/`.
    await makePhone('android', { VITE_GATEWAY: GATEWAY })
    const again = await makePhone('android', { VITE_GATEWAY: GATEWAY })
    expect(existsSync(`${PLACE}/android/app/google-services.json`)).toBe(false)
    expect(again.said).not.toMatch(/^ {2}android\//m)
    // Compared with the manifest from the run with push messages: neither switching them off nor
    // the edit above may leave a trace.
    expect(read('android/app/src/main/AndroidManifest.xml')).toBe(manifest)
  })

  it('iOS: this version, its permissions in Chinese, and push messages once they are on', { timeout: 300_000 }, async () => {
    const first = await makePhone('ios', { VITE_GATEWAY: GATEWAY })
    expect(first.code, first.said).toBe(0)
    const plist = read('ios/App/App/Info.plist')
    expect(plist).toMatch(/<key>NSCameraUsageDescription<\/key>\s*<string>用于/)
    // a video for the chat would end the app without it
    expect(plist).toMatch(/<key>NSMicrophoneUsageDescription<\/key>\s*<string>用于/)
    const project = 'ios/App/App.xcodeproj/project.pbxproj'
    // Splitting yields one piece more than there are matches, so 3 means two places, one for each
    // build configuration. It also spares escaping the dots of the version, as a pattern would
    // need.
    expect(read(project).split(`MARKETING_VERSION = ${version};`)).toHaveLength(3)
    // Checked while push messages are still off; the run below has to add this setting.
    expect(read(project)).not.toContain('CODE_SIGN_ENTITLEMENTS')
    expect(plist).toMatch(/<key>UIFileSharingEnabled<\/key>\s*<true\/>/)
    expect(sizeOf('ios/App/App/Assets.xcassets/AppIcon.appiconset/AppIcon-512@2x.png')).toEqual([1024, 1024])

    // what the App Store asks
    expect(plist).toMatch(/<key>ITSAppUsesNonExemptEncryption<\/key>\s*<false\/>/)
    expect(read(project).match(/TARGETED_DEVICE_FAMILY = "1";/g)).toHaveLength(2)

    await makePhone('ios', { VITE_GATEWAY: GATEWAY, VITE_PUSH: 'true' })
    // Repeats the run with the same settings. The counts below would grow if the program added its
    // parts a second time.
    const again = await makePhone('ios', { VITE_GATEWAY: GATEWAY, VITE_PUSH: 'true' })
    expect(again.said).not.toMatch(/^ {2}ios\//m)
    expect(read('ios/App/App/Info.plist')).toBe(plist)
    expect(read(project).match(/CODE_SIGN_ENTITLEMENTS/g)).toHaveLength(2)
    expect(read('ios/App/App/AppDelegate.swift').match(/didRegisterForRemoteNotificationsWithDeviceToken/g)).toHaveLength(1)

    // Apple asks why the app reads settings and the dates of files. Four places of the project name that file
    expect(read('ios/App/App/PrivacyInfo.xcprivacy')).toMatch(/CategoryUserDefaults[^]*CA92\.1[^]*CategoryFileTimestamp[^]*C617\.1/)
    // Counts whole lines, so a line that names the file twice is one match. The four are the build
    // file, the file reference, the group and the resources phase.
    expect(read(project).match(/^.*[0-9A-F]{24} \/\* PrivacyInfo\.xcprivacy.*$/gm)).toHaveLength(4)
  })

  it('iOS: what was added in Xcode stays', { timeout: 300_000 }, async () => {
    // These files exist because the test before ended with push messages on.
    const [entitlements, privacy, project] = ['App/App.entitlements', 'App/PrivacyInfo.xcprivacy', 'App.xcodeproj/project.pbxproj'].map(
      (name) => `ios/App/${name}`,
    ) as [string, string, string]
    edit(entitlements, '</dict>', '\t<key>com.apple.developer.associated-domains</key>\n\t<array/>\n</dict>')
    // Stands for an owner who has replaced one entry. The next run has to bring back the entry for
    // settings, keep `DiskSpace` and not double the one for file dates.
    edit(privacy, /<dict>\s*<key>NSPrivacyAccessedAPIType<\/key>\s*<string>\w+UserDefaults[^]*?<\/dict>/, '<dict>DiskSpace</dict>')
    // `$&` puts the matched closing tags back behind the new key.
    edit(privacy, /<\/dict>\s*<\/plist>/, '\t<key>NSPrivacyTracking</key>\n\t<false/>\n$&')

    await makePhone('ios', { VITE_GATEWAY: GATEWAY })
    expect(read(entitlements)).toContain('associated-domains')
    expect(read(entitlements)).not.toContain('aps-environment')
    // Push messages are off again, but the owner's domains still need the file, so both build
    // configurations go on naming it.
    expect(read(project).match(/CODE_SIGN_ENTITLEMENTS/g)).toHaveLength(2)
    expect(read(privacy)).toMatch(
      /<array>\s*<dict>[^]*CategoryUserDefaults[^]*CA92\.1[^]*<dict>DiskSpace<\/dict>[^]*FileTimestamp[^]*NSPrivacyTracking/,
    )
    expect(read(privacy).match(/FileTimestamp/g)).toHaveLength(1)

    // The pattern reaches to the last closing tag and so empties the file. With nothing left in
    // it, the project must stop naming it.
    edit(entitlements, /<dict>[^]*<\/dict>/, '<dict/>')
    await makePhone('ios', { VITE_GATEWAY: GATEWAY })
    expect(read(project)).not.toContain('CODE_SIGN_ENTITLEMENTS')
  })

  it('iOS: a notification opens its page though the app was closed, also in projects made before', () => {
    const delegate = read('ios/App/App/SceneDelegate.swift')
    // The call has to follow directly on the line that shows the window, with nothing in between.
    expect(delegate).toMatch(/makeKeyAndVisible\(\)\n +receiveTaps\(startedBy: connectionOptions.notificationResponse\)\n/)
    // Makes the file of an older project by taking out the call, everything from the `Hands on`
    // comment to the end, and the import.
    const before = delegate
      .replace(/ +receiveTaps.+\n/, '')
      .replace(/\n\/\/\/ Hands on[^]*/, '')
      .replace('import UserNotifications\n', '')
    // A replacement that matches nothing changes nothing and gives no error. Without this check,
    // the next one could compare the finished file with itself.
    expect(before).not.toMatch(/receiveTaps|UserNotifications/)
    expect(sceneDelegate(before)).toBe(delegate)
    // A file that already has the additions has to come back unchanged, since the program runs
    // again and again on the same project.
    expect(sceneDelegate(delegate)).toBe(delegate)
  })

  it('iOS: no frame but the app itself reaches the native side', () => {
    const [delegate, storyboard] = ['SceneDelegate.swift', 'Base.lproj/Main.storyboard'].map((name) => read(`ios/App/App/${name}`))
    expect(delegate!.match(/class AppViewController: CAPBridgeViewController/g)).toHaveLength(1)
    expect(delegate).toContain('guard message.frameInfo.isMainFrame else { return }')
    // The window's code and the storyboard both have to name the new class. Wherever one still
    // named Capacitor's own controller, the guard above would not be in force.
    expect(delegate).toContain('rootViewController = AppViewController()')
    expect(storyboard).toContain('customClass="AppViewController" customModule="App" customModuleProvider="target"')
    // what the new class takes off and puts back must still be called so
    const native = readFileSync('node_modules/@capacitor/ios/Capacitor/Capacitor/WebViewDelegationHandler.swift', 'utf8')
    // Read from the installed package, so an update of Capacitor that renames the handler fails
    // here and does not quietly leave the guard without effect.
    expect(native).toContain('handlerName = "bridge"')
  })
})
