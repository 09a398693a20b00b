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
  const named = setAttributes(xml, 'manifest', { 'xmlns:tools': 'http://schemas.android.com/tools' })
  const safe = setAttributes(named, 'application', {
    'android:allowBackup': 'false',
    'android:dataExtractionRules': '@xml/data_extraction_rules',
    'android:usesCleartextTraffic': 'false',
    // without it, Android 10 keeps the app out of the folder for documents
    'android:requestLegacyExternalStorage': 'true',
  })
  // up to Android 10 another app could lay its own login over an activity that shares its name of a task
  const own = setAttributes(safe, 'activity', { 'android:screenOrientation': orientation, 'android:taskAffinity': '' })
  const missing = Object.entries(android.permissions)
    .filter(([name]) => !own.includes(`"android.permission.${name}"`))
    .map(([name, limits]) => {
      const attributes = Object.entries({ 'android:name': `android.permission.${name}`, ...limits })
      return `    <uses-permission ${attributes.map(([key, value]) => `${key}="${value}"`).join(' ')} />\n`
    })
  return own.replace('</manifest>', `${missing.join('')}</manifest>`)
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

/** A value of a property list: true, a text, or a list of texts. */
function plistValue(value) {
  if (value === true) return '<true/>'
  if (!Array.isArray(value)) return `<string>${value}</string>`
  return `<array>\n\t\t${value.map(plistValue).join('\n\t\t')}\n\t</array>`
}

/** Sets entries of a property list. */
function setEntries(plist, entries) {
  return Object.entries(entries).reduce((text, [key, value]) => {
    const known = new RegExp(`(<key>${key}</key>\\s*)(?:<string>[^<]*</string>|<array>[^]*?</array>|<(?:true|false)/>)`)
    return known.test(text)
      ? text.replace(known, `$1${plistValue(value)}`)
      : text.replace(/<\/dict>\s*<\/plist>\s*$/, `\t<key>${key}</key>\n\t${plistValue(value)}\n</dict>\n</plist>\n`)
  }, plist)
}

/** A film may turn the screen, so that a phone has to know both ways; the app itself keeps to its own. */
const PHONE = ['Portrait', 'LandscapeLeft', 'LandscapeRight'].map((way) => `UIInterfaceOrientation${way}`)

export const infoPlist = (text, { name, ios }) =>
  setEntries(text, {
    CFBundleDevelopmentRegion: 'zh_CN',
    CFBundleDisplayName: name,
    UISupportedInterfaceOrientations: PHONE,
    // the user finds saved files among those of the phone
    UIFileSharingEnabled: true,
    LSSupportsOpeningDocumentsInPlace: true,
    ...ios.permissions,
  })

const ENTITLEMENTS = 'CODE_SIGN_ENTITLEMENTS = App/App.entitlements;'

/** A file that the project doesn't name is left out of the app. Xcode knows it by one id, and its place in the app by another. */
const PRIVACY = { name: 'PrivacyInfo.xcprivacy', file: '7A1C00000000000000000001', place: '7A1C00000000000000000002' }

function nameResource(project, { name, file, place }) {
  if (project.includes(name)) return project
  return project
    .replace(
      '/* End PBXBuildFile section */',
      `\t\t${place} /* ${name} in Resources */ = {isa = PBXBuildFile; fileRef = ${file} /* ${name} */; };\n$&`,
    )
    .replace(
      '/* End PBXFileReference section */',
      `\t\t${file} /* ${name} */ = {isa = PBXFileReference; lastKnownFileType = text.xml; path = ${name}; sourceTree = "<group>"; };\n$&`,
    )
    .replace(/\/\* App \*\/ = \{\s*isa = PBXGroup;\s*children = \(\n/, `$&\t\t\t\t${file} /* ${name} */,\n`)
    .replace(/isa = PBXResourcesBuildPhase;[^]*?files = \(\n/, `$&\t\t\t\t${place} /* ${name} in Resources */,\n`)
}

export function xcodeProject(text, { version, versionCode, push }) {
  const numbered = nameResource(text, PRIVACY)
    .replace(/MARKETING_VERSION = .+;/g, `MARKETING_VERSION = ${version};`)
    .replace(/CURRENT_PROJECT_VERSION = .+;/g, `CURRENT_PROJECT_VERSION = ${versionCode};`)
    .replace(new RegExp(`\\s*${ENTITLEMENTS}`, 'g'), '')
  return push ? numbered.replace(/(\n\s*)(MARKETING_VERSION)/g, `$1${ENTITLEMENTS}$1$2`) : numbered
}

const propertyList = (entries) => `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0">
<dict>
${entries}</dict>
</plist>
`

export const entitlements = () => propertyList('\t<key>aps-environment</key>\n\t<string>development</string>\n')

/** Why the plugins for settings and for files call what Apple wants a reason for. */
const REASONS = { UserDefaults: 'CA92.1', FileTimestamp: 'C617.1' }

export const privacyInfo = () => {
  const calls = Object.entries(REASONS).map(
    ([subject, reason]) => `		<dict>
			<key>NSPrivacyAccessedAPIType</key>
			<string>NSPrivacyAccessedAPICategory${subject}</string>
			<key>NSPrivacyAccessedAPITypeReasons</key>
			<array>
				<string>${reason}</string>
			</array>
		</dict>
`,
  )
  return propertyList(`\t<key>NSPrivacyAccessedAPITypes</key>\n\t<array>\n${calls.join('')}\t</array>\n`)
}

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

const SCREEN = `
/// The screen of the app. Every frame in it has the same way to the native side, also the one in which the chat's vendor
/// runs a script. Only the app itself is heard.
class AppViewController: CAPBridgeViewController {
    override func capacitorDidLoad() {
        let native = (bridge as! CapacitorBridge).webViewDelegationHandler
        native.contentController.removeScriptMessageHandler(forName: "bridge")
        native.contentController.add(MainFrameHandler(native), name: "bridge")
    }
}

class MainFrameHandler: NSObject, WKScriptMessageHandler {
    private let native: WKScriptMessageHandler

    init(_ native: WKScriptMessageHandler) {
        self.native = native
    }

    func userContentController(_ userContentController: WKUserContentController, didReceive message: WKScriptMessage) {
        guard message.frameInfo.isMainFrame else { return }
        native.userContentController(userContentController, didReceive: message)
    }
}
`

/** The window of the app opens with the screen above. */
export const sceneDelegate = (text) =>
  text.includes('class AppViewController')
    ? text
    : `${text.replace('import Capacitor', '$&\nimport WebKit').replace('= CAPBridgeViewController()', '= AppViewController()')}${SCREEN}`

/** And so does the one that the system makes from the storyboard. */
export const storyboard = (xml) =>
  xml.replace(
    'customClass="CAPBridgeViewController" customModule="Capacitor"',
    'customClass="AppViewController" customModule="App" customModuleProvider="target"',
  )
