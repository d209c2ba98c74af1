import type { HapticTick } from './haptics'

export type { HapticTick }

/** Only some browsers can make the phone vibrate. */
export function vibrate(duration: number): void {
  if ('vibrate' in navigator) navigator.vibrate(duration)
}

export async function tick(_kind: HapticTick): Promise<void> {
  vibrate(10)
}
