import type { HapticTick } from './haptics'

export type { HapticTick }

/** Only some browsers can make the phone vibrate. */
export async function tick(_kind: HapticTick): Promise<void> {
  if ('vibrate' in navigator) navigator.vibrate(10)
}
