import { Platform } from 'react-native'

/** Lets a phone run an animation by itself; a browser has nobody else to run it. */
export const nativeDriver = Platform.select({ web: false, default: true })
