/** A browser has one thread, and warns when it is asked for another. */
export const nativeDriver = { useNativeDriver: false }
