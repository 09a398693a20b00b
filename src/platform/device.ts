import { Capacitor } from '@capacitor/core'
import { Device } from '@capacitor/device'

const system = Capacitor.getPlatform()

/** The phone that the app runs on, and the installed app. */
export const device = {
  /** Empty in a browser. */
  platform: system === 'ios' || system === 'android' ? system : '',
  version: __APP__.version,
} as const

/** What the gateway knows this phone by (`imei`); an empty text where the system does not tell. */
export async function deviceId(): Promise<string> {
  try {
    return (await Device.getId()).identifier
  } catch (error) {
    console.warn('the device has no id', error)
    return ''
  }
}
