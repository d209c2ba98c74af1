import { Platform } from 'react-native'

/** The address under which the phone's maps app shows a place. */
export const getMapsUri = (place: string): string | undefined =>
  `${Platform.OS === 'android' ? 'geo:0,0?q=' : 'maps://app?daddr='}${encodeURIComponent(place)}`
