/** The space bar of a keyboard on a phone presses by itself. */
export const pressOnSpace = (_onPress?: () => void) => ({})
