import { ScreenOrientation } from '@capacitor/screen-orientation'

/** Turns the screen for a video; a system or browser that can't leaves it as it is. */
export async function lockOrientation(orientation: 'landscape-primary' | 'portrait-primary'): Promise<void> {
  await ScreenOrientation.lock({ orientation }).catch(() => undefined)
}
