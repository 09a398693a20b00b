// @vitest-environment node
import { spawn } from 'node:child_process'
import { cpSync, existsSync, mkdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { beforeAll, describe, expect, it } from 'vitest'

const PLACE = 'test-results/phone'
const GATEWAY = 'https://gateway.test'
const read = (path: string) => readFileSync(`${PLACE}/${path}`, 'utf8')

/** Runs the program in a project like this one, with a page in place of the whole app. */
function makePhone(system: string, settings: Record<string, string> = {}): Promise<{ code: number | null; said: string }> {
  return new Promise((done) => {
    const child = spawn('node', ['scripts/phone.mjs', system, '--built'], { cwd: PLACE, env: { ...process.env, ...settings } })
    let said = ''
    child.stdout.on('data', (text) => (said += text))
    child.stderr.on('data', (text) => (said += text))
    child.on('close', (code) => done({ code, said }))
  })
}

beforeAll(() => {
  rmSync(PLACE, { recursive: true, force: true })
  mkdirSync(`${PLACE}/dist`, { recursive: true })
  for (const name of ['package.json', 'package-lock.json', 'capacitor.config.json', 'public', 'scripts']) {
    cpSync(name, `${PLACE}/${name}`, { recursive: true })
  }
  symlinkSync(resolve('node_modules'), `${PLACE}/node_modules`)
  writeFileSync(`${PLACE}/dist/index.html`, '<!doctype html><html><head></head><body></body></html>')
})

/** Width and height stand at a fixed place in a PNG. */
function sizeOf(path: string): number[] {
  const picture = readFileSync(`${PLACE}/${path}`)
  return [picture.readUInt32BE(16), picture.readUInt32BE(20)]
}

describe('the projects for phones', () => {
  it('say what is missing when nobody has named the gateway', async () => {
    const { code, said } = await makePhone('android', { VITE_GATEWAY: '' })
    expect(code).toBe(1)
    expect(said).toContain('VITE_GATEWAY=https://')
  })

  it('Android: this version, its permissions and pictures, and no way out for the data', { timeout: 300_000 }, async () => {
    writeFileSync(`${PLACE}/google-services.json`, '{}')
    const first = await makePhone('android', { VITE_GATEWAY: GATEWAY, VITE_PUSH: 'true' })
    expect(first.code, first.said).toBe(0)
    expect(read('android/app/google-services.json')).toBe('{}')
    const manifest = read('android/app/src/main/AndroidManifest.xml')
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
    expect(manifest.match(/exported="true"/g)).toHaveLength(1)
    expect(read('android/app/src/main/res/xml/data_extraction_rules.xml')).toMatch(/<device-transfer>\s*<exclude domain="root"/)
    expect(read('android/app/build.gradle')).toMatch(/versionCode 113\s+versionName "1\.1\.3"/)
    expect(sizeOf('android/app/src/main/res/mipmap-xxxhdpi/ic_launcher.png')).toEqual([192, 192])

    // without push messages, nothing of them stays behind
    const again = await makePhone('android', { VITE_GATEWAY: GATEWAY })
    expect(existsSync(`${PLACE}/android/app/google-services.json`)).toBe(false)
    expect(again.said).not.toMatch(/^ {2}android\//m)
    expect(read('android/app/src/main/AndroidManifest.xml')).toBe(manifest)
  })

  it('iOS: this version, its permissions in Chinese, and push messages once they are on', { timeout: 300_000 }, async () => {
    const first = await makePhone('ios', { VITE_GATEWAY: GATEWAY })
    expect(first.code, first.said).toBe(0)
    const plist = read('ios/App/App/Info.plist')
    expect(plist).toMatch(/<key>NSCameraUsageDescription<\/key>\s*<string>用于/)
    const project = 'ios/App/App.xcodeproj/project.pbxproj'
    expect(read(project).match(/MARKETING_VERSION = 1\.1\.3;/g)).toHaveLength(2)
    expect(read(project)).not.toContain('CODE_SIGN_ENTITLEMENTS')
    expect(plist).toMatch(/<key>UIFileSharingEnabled<\/key>\s*<true\/>/)
    expect(sizeOf('ios/App/App/Assets.xcassets/AppIcon.appiconset/AppIcon-512@2x.png')).toEqual([1024, 1024])

    await makePhone('ios', { VITE_GATEWAY: GATEWAY, VITE_PUSH: 'true' })
    await makePhone('ios', { VITE_GATEWAY: GATEWAY, VITE_PUSH: 'true' })
    expect(read('ios/App/App/Info.plist')).toBe(plist)
    expect(read(project).match(/CODE_SIGN_ENTITLEMENTS/g)).toHaveLength(2)
    expect(read('ios/App/App/AppDelegate.swift').match(/didRegisterForRemoteNotificationsWithDeviceToken/g)).toHaveLength(1)

    // Apple asks why the app reads settings and the dates of files. Four places of the project name that file
    expect(read('ios/App/App/PrivacyInfo.xcprivacy')).toMatch(/CategoryUserDefaults[^]*CA92\.1[^]*CategoryFileTimestamp[^]*C617\.1/)
    expect(read(project).match(/^.*[0-9A-F]{24} \/\* PrivacyInfo\.xcprivacy.*$/gm)).toHaveLength(4)
  })

  it('iOS: no frame but the app itself reaches the native side', () => {
    const [delegate, storyboard] = ['SceneDelegate.swift', 'Base.lproj/Main.storyboard'].map((name) => read(`ios/App/App/${name}`))
    expect(delegate!.match(/class AppViewController: CAPBridgeViewController/g)).toHaveLength(1)
    expect(delegate).toContain('guard message.frameInfo.isMainFrame else { return }')
    expect(delegate).toContain('rootViewController = AppViewController()')
    expect(storyboard).toContain('customClass="AppViewController" customModule="App" customModuleProvider="target"')
    // what the new class takes off and puts back must still be called so
    const native = readFileSync('node_modules/@capacitor/ios/Capacitor/Capacitor/WebViewDelegationHandler.swift', 'utf8')
    expect(native).toContain('handlerName = "bridge"')
  })
})
