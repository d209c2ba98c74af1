import { Vibration } from 'react-native'

/** Android's tick of a turning clock, and the light tap of an iPhone. */
export type HapticTick = 'clockTick' | 'impactLight'

/** A light tick under the finger; a short vibration where the phone has no finer one. */
export async function tick(kind: HapticTick): Promise<void> {
  try {
    const haptics = await import('expo-haptics')
    if (kind === 'clockTick')
      await haptics.performAndroidHapticsAsync(haptics.AndroidHaptics.Clock_Tick)
    else await haptics.impactAsync(haptics.ImpactFeedbackStyle.Light)
  } catch {
    Vibration.vibrate(10)
  }
}

/** Makes the phone vibrate for so many milliseconds. An iPhone has a length of its own. */
export const vibrate = (duration: number): void => Vibration.vibrate(duration)
