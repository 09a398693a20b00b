// What the files of the Android project say about this app. Each function takes a file's text and gives the right one; a text
// that is right already comes back as it was, and so does what the owner has added in Android Studio.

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

/** From Android 11 on an app finds only those others that it says it looks for. */
const CAMERA = `
        <intent>
            <action android:name="android.media.action.IMAGE_CAPTURE" />
        </intent>`

function lookForCamera(xml) {
  if (xml.includes('IMAGE_CAPTURE')) return xml
  if (xml.includes('<queries>')) return xml.replace('<queries>', `$&${CAMERA}`)
  return xml.replace('</manifest>', `    <queries>${CAMERA}\n    </queries>\n</manifest>`)
}

/** A notification draws the shape of its picture in one colour: of the app's icon that would be a full square. */
const NOTIFICATION_ICON = `
        <meta-data
            android:name="com.google.firebase.messaging.default_notification_icon"
            android:resource="@drawable/ic_notification" />
`
const nameIcon = (xml) =>
  xml.includes('default_notification_icon') ? xml : xml.replace(/\s*<\/application>/, `\n${NOTIFICATION_ICON}    </application>`)

/** The sign in the app's icon, without its ground. */
export const notificationIcon = (xml) =>
  xml ||
  `<vector xmlns:android="http://schemas.android.com/apk/res/android"
    android:width="24dp"
    android:height="24dp"
    android:viewportWidth="62"
    android:viewportHeight="62">
    <path
        android:pathData="M29 8a21 21 0 1 0 0 42a21 21 0 1 0 0-42zM37 41l16 15"
        android:strokeColor="#ffffff"
        android:strokeLineCap="round"
        android:strokeWidth="9" />
</vector>
`

/** No backup carries the user's data to another phone, and nothing travels in the open. */
export function manifest(xml, { orientation, android }) {
  const named = setAttributes(xml, 'manifest', { 'xmlns:tools': 'http://schemas.android.com/tools' })
  const safe = setAttributes(named, 'application', {
    'android:allowBackup': 'false',
    'android:dataExtractionRules': '@xml/data_extraction_rules',
    'android:usesCleartextTraffic': 'false',
    // without it, Android 10 keeps the app out of the folder for documents
    'android:requestLegacyExternalStorage': 'true',
  })
  // up to Android 10 another app could lay its own login over an activity that shares its name of a task
  const own = setAttributes(safe, 'activity(?=[^>]*MainActivity")', {
    'android:screenOrientation': orientation,
    'android:taskAffinity': '',
  })
  return Object.entries(android.permissions).reduce(setPermission, nameIcon(lookForCamera(own)))
}

function setPermission(xml, [name, limits]) {
  const attributes = Object.entries({ 'android:name': `android.permission.${name}`, ...limits })
  const written = `<uses-permission ${attributes.map(([key, value]) => `${key}="${value}"`).join(' ')} />`
  const known = new RegExp(`<uses-permission [^>]*"android\\.permission\\.${name}"[^>]*>`)
  return known.test(xml) ? xml.replace(known, written) : xml.replace('</manifest>', `    ${written}\n</manifest>`)
}

const DOMAINS = ['root', 'file', 'database', 'sharedpref', 'external']
const nothing = DOMAINS.map((domain) => `    <exclude domain="${domain}" path="." />\n`).join('')

const NOTHING_LEAVES = `<?xml version="1.0" encoding="utf-8"?>
<data-extraction-rules>
  <cloud-backup>
${nothing}  </cloud-backup>
  <device-transfer>
${nothing}  </device-transfer>
</data-extraction-rules>
`

/** Newer Android versions ask here before they hand data on to another phone. */
export const extractionRules = (xml) => xml || NOTHING_LEAVES

/** What names the ground of each theme: behind the pages, the time and the battery, and behind the launch picture. */
const GROUNDS = { 'AppTheme.NoActionBar': 'android:windowBackground', 'AppTheme.NoActionBarLaunch': 'windowSplashScreenBackground' }

/** The app is light, also on a phone in dark mode. */
export const styles = (xml) =>
  Object.entries(GROUNDS).reduce(
    (text, [style, ground]) =>
      text.replace(new RegExp(`<style name="${style}"[^>]*>[^]*?</style>`), (all) =>
        all.includes(`"${ground}"`) ? all : all.replace('>', `>\n        <item name="${ground}">@android:color/white</item>`),
      ),
    xml.replace('Theme.AppCompat.DayNight.NoActionBar', 'Theme.AppCompat.Light.NoActionBar'),
  )

export const buildGradle = (text, { version, versionCode }) =>
  text.replace(/versionCode .+/, `versionCode ${versionCode}`).replace(/versionName .+/, `versionName "${version}"`)

export const strings = (xml, { name }) => xml.replace(/(name="(?:app_name|title_activity_main)">)[^<]*/g, `$1${name}`)
