import { inTime } from './longestWait'

export type Position = { latitude: number; longitude: number }

/** Where the phone is now, as exactly as it can tell; rejects when that takes longer than so many ms. */
export async function readPosition(longestWait: number): Promise<Position> {
  const { Accuracy, getCurrentPositionAsync } = await import('expo-location')
  const reading = getCurrentPositionAsync({
    accuracy: Accuracy.Highest,
    // The app only suggests a place; that is no reason to change the phone's settings.
    mayShowUserSettingsDialog: false,
  })
  const { latitude, longitude } = (await inTime(reading, longestWait)).coords
  return { latitude, longitude }
}
