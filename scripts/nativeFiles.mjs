// What the files of a native project say about this app. Each function takes a file's text and gives the right one;
// a text that is right already comes back as it was.

/** Sets attributes in the opening tag of the first element that fits. */
function setAttributes(xml, element, attributes) {
  return xml.replace(new RegExp(`<${element}[^>]*>`), (tag) =>
    Object.entries(attributes).reduce((text, [name, value]) => {
      const written = `${name}="${value}"`
      return text.includes(`${name}="`)
        ? text.replace(new RegExp(`${name}="[^"]*"`), written)
        : text.replace(/\s*>$/, `\n        ${written}>`)
    }, tag),
  )
}

/** No backup carries the user's data to another phone, and nothing travels in the open. */
export function androidManifest(xml, { orientation, android }) {
  const safe = setAttributes(xml, 'application', {
    'android:allowBackup': 'false',
    'android:dataExtractionRules': '@xml/data_extraction_rules',
    'android:usesCleartextTraffic': 'false',
  })
  const turned = setAttributes(safe, 'activity', { 'android:screenOrientation': orientation })
  const missing = Object.entries(android.permissions)
    .filter(([name]) => !turned.includes(`"android.permission.${name}"`))
    .map(([name, { maxSdkVersion }]) => {
      const limit = maxSdkVersion ? ` android:maxSdkVersion="${maxSdkVersion}"` : ''
      return `    <uses-permission android:name="android.permission.${name}"${limit} />\n`
    })
  return turned.replace('</manifest>', `${missing.join('')}</manifest>`)
}

const DOMAINS = ['root', 'file', 'database', 'sharedpref', 'external']
const nothing = DOMAINS.map((domain) => `    <exclude domain="${domain}" path="." />\n`).join('')

/** Newer Android versions ask here before they hand data on to another phone. */
export const extractionRules = () => `<?xml version="1.0" encoding="utf-8"?>
<data-extraction-rules>
  <cloud-backup>
${nothing}  </cloud-backup>
  <device-transfer>
${nothing}  </device-transfer>
</data-extraction-rules>
`

export const buildGradle = (text, { version, versionCode }) =>
  text.replace(/versionCode .+/, `versionCode ${versionCode}`).replace(/versionName .+/, `versionName "${version}"`)

export const androidStrings = (xml, { name }) => xml.replace(/(name="(?:app_name|title_activity_main)">)[^<]*/g, `$1${name}`)

/** Sets entries of a property list: texts or lists of texts. */
function setEntries(plist, entries) {
  return Object.entries(entries).reduce((text, [key, value]) => {
    const strings = [value].flat().map((entry) => `<string>${entry}</string>`)
    const written = Array.isArray(value) ? `<array>\n\t\t${strings.join('\n\t\t')}\n\t</array>` : strings[0]
    const known = new RegExp(`(<key>${key}</key>\\s*)(?:<string>[^<]*</string>|<array>[^]*?</array>)`)
    return known.test(text)
      ? text.replace(known, `$1${written}`)
      : text.replace(/<\/dict>\s*<\/plist>\s*$/, `\t<key>${key}</key>\n\t${written}\n</dict>\n</plist>\n`)
  }, plist)
}

/** A film may turn the screen, so that a phone has to know both ways; the app itself keeps to its own. */
const PHONE = ['Portrait', 'LandscapeLeft', 'LandscapeRight'].map((way) => `UIInterfaceOrientation${way}`)

export const infoPlist = (text, { name, ios }) =>
  setEntries(text, {
    CFBundleDevelopmentRegion: 'zh_CN',
    CFBundleDisplayName: name,
    UISupportedInterfaceOrientations: PHONE,
    ...ios.permissions,
  })

const ENTITLEMENTS = 'CODE_SIGN_ENTITLEMENTS = App/App.entitlements;'

export function xcodeProject(text, { version, versionCode, push }) {
  const numbered = text
    .replace(/MARKETING_VERSION = .+;/g, `MARKETING_VERSION = ${version};`)
    .replace(/CURRENT_PROJECT_VERSION = .+;/g, `CURRENT_PROJECT_VERSION = ${versionCode};`)
    .replace(new RegExp(`\\s*${ENTITLEMENTS}`, 'g'), '')
  return push ? numbered.replace(/(\n\s*)(MARKETING_VERSION)/g, `$1${ENTITLEMENTS}$1$2`) : numbered
}

export const entitlements = () => `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0">
<dict>
	<key>aps-environment</key>
	<string>development</string>
</dict>
</plist>
`

const REGISTRATION = `
    func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {
        NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: deviceToken)
    }

    func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }
`

/** Hands on what Apple says about the registration for push messages. */
export const appDelegate = (text, { push }) =>
  !push || text.includes('didRegisterForRemoteNotifications') ? text : text.replace(/\}\s*$/, `${REGISTRATION}}\n`)
