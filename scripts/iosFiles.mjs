// What the files of the Xcode project say about this app. Each function takes a file's text and gives the right one; a text
// that is right already comes back as it was, and so does what the owner has added in Xcode.

/** A value of a property list: true or false, a text, a list, or a record. */
function plistValue(value, indent = '\t') {
  if (typeof value === 'boolean') return `<${value}/>`
  if (typeof value === 'string') return `<string>${value}</string>`
  const inner = `${indent}\t`
  const isList = Array.isArray(value)
  const parts = isList
    ? value.map((part) => plistValue(part, inner))
    : Object.entries(value).flatMap(([key, part]) => [`<key>${key}</key>`, plistValue(part, inner)])
  const tag = isList ? 'array' : 'dict'
  return `<${tag}>\n${parts.map((part) => `${inner}${part}\n`).join('')}${indent}</${tag}>`
}

const PROPERTY_LIST = `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0">
<dict/>
</plist>
`

/** Sets entries of a property list, which may not be there yet. An entry that holds a list of records can only be added. */
function setEntries(plist, entries) {
  const opened = (plist || PROPERTY_LIST).replace(/<dict\/>(?=\s*<\/plist>)/, '<dict>\n</dict>')
  return Object.entries(entries).reduce((text, [key, value]) => {
    const known = new RegExp(`(<key>${key}</key>\\s*)(?:<string>[^<]*</string>|<array>[^]*?</array>|<(?:true|false|array)/>)`)
    return known.test(text)
      ? text.replace(known, `$1${plistValue(value)}`)
      : text.replace(/<\/dict>\s*<\/plist>\s*$/, `\t<key>${key}</key>\n\t${plistValue(value)}\n</dict>\n</plist>\n`)
  }, opened)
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
    // the app is light, also on a phone in dark mode
    UIUserInterfaceStyle: 'Light',
    ...ios.info,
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

export function xcodeProject(text, { version, versionCode, ios, entitled }) {
  const project = nameResource(text, PRIVACY)
    .replace(/MARKETING_VERSION = .+;/g, `MARKETING_VERSION = ${version};`)
    .replace(/CURRENT_PROJECT_VERSION = .+;/g, `CURRENT_PROJECT_VERSION = ${versionCode};`)
    .replace(/TARGETED_DEVICE_FAMILY = .+;/g, `TARGETED_DEVICE_FAMILY = "${ios.devices}";`)
  if (!entitled) return project.replace(new RegExp(`\\s*${ENTITLEMENTS}`, 'g'), '')
  return project.includes('CODE_SIGN_ENTITLEMENTS') ? project : project.replace(/(\n\s*)(MARKETING_VERSION)/g, `$1${ENTITLEMENTS}$1$2`)
}

export function entitlements(text, { push }) {
  if (!push) return text.replace(/\s*<key>aps-environment<\/key>\s*<string>[^<]*<\/string>/, '')
  return text.includes('aps-environment') ? text : setEntries(text, { 'aps-environment': 'development' })
}

/** Why the plugins for settings and for files call what Apple wants a reason for. */
const REASONS = { UserDefaults: 'CA92.1', FileTimestamp: 'C617.1' }
const CALLS = 'NSPrivacyAccessedAPITypes'

export function privacyInfo(text) {
  const missing = Object.entries(REASONS)
    .map(([subject, reason]) => ({
      NSPrivacyAccessedAPIType: `NSPrivacyAccessedAPICategory${subject}`,
      NSPrivacyAccessedAPITypeReasons: [reason],
    }))
    .filter((call) => !text.includes(call.NSPrivacyAccessedAPIType))
  if (!missing.length) return text
  const list = new RegExp(`<key>${CALLS}</key>\\s*<array>`)
  if (!list.test(text)) return setEntries(text, { [CALLS]: missing })
  return text.replace(list, `$&${missing.map((call) => `\n\t\t${plistValue(call, '\t\t')}`).join('')}`)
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
  !push || text.includes('didRegisterForRemoteNotifications') ? text : text.replace(/class AppDelegate.*\{\n/, `$&${REGISTRATION}`)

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
const withScreen = (text) =>
  text.includes('class AppViewController')
    ? text
    : `${text.replace('import Capacitor', '$&\nimport WebKit').replace('= CAPBridgeViewController()', '= AppViewController()')}${SCREEN}`

const TAPS = `
/// Hands on the notifications that users tap. The one that has started the app comes with the scene, and may come here again.
extension SceneDelegate: UNUserNotificationCenterDelegate {
    private static var starter: UNNotification?

    private var router: NotificationRouter? {
        (window?.rootViewController as? CAPBridgeViewController)?.bridge?.notificationRouter
    }

    func receiveTaps(startedBy response: UNNotificationResponse?) {
        // the router comes with the view
        window?.rootViewController?.loadViewIfNeeded()
        let center = UNUserNotificationCenter.current()
        center.delegate = self
        guard let response = response else { return }
        userNotificationCenter(center, didReceive: response, withCompletionHandler: {})
        SceneDelegate.starter = response.notification
    }

    func userNotificationCenter(_ center: UNUserNotificationCenter, didReceive response: UNNotificationResponse, withCompletionHandler completionHandler: @escaping () -> Void) {
        let (tapped, starter) = (response.notification, SceneDelegate.starter)
        let isKnown = tapped.request.identifier == starter?.request.identifier && tapped.date == starter?.date
        guard let router = router, !isKnown else { return completionHandler() }
        router.userNotificationCenter(center, didReceive: response, withCompletionHandler: completionHandler)
    }

    func userNotificationCenter(_ center: UNUserNotificationCenter, willPresent notification: UNNotification, withCompletionHandler completionHandler: @escaping (UNNotificationPresentationOptions) -> Void) {
        guard let router = router else { return completionHandler([]) }
        router.userNotificationCenter(center, willPresent: notification, withCompletionHandler: completionHandler)
    }
}
`

/** A tapped notification opens its page, also when the app was closed. */
const withTaps = (text) =>
  text.includes('receiveTaps')
    ? text
    : `${text
        .replace('import Capacitor', '$&\nimport UserNotifications')
        .replace(/( *)window\?\.makeKeyAndVisible\(\)\n/, '$&$1receiveTaps(startedBy: connectionOptions.notificationResponse)\n')}${TAPS}`

export const sceneDelegate = (text) => withTaps(withScreen(text))

/** The window that the system makes from the storyboard opens with that screen, too. */
export const storyboard = (xml) =>
  xml.replace(
    'customClass="CAPBridgeViewController" customModule="Capacitor"',
    'customClass="AppViewController" customModule="App" customModuleProvider="target"',
  )
