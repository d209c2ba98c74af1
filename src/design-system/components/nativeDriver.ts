/** Animations run on the phone's UI thread. */
export const nativeDriver = { useNativeDriver: true }
