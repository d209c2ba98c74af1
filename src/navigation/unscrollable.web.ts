import type { ViewStyle } from 'react-native'

/** A browser that brings something into view also scrolls what nobody could scroll back. */
export const unscrollable = { overflow: 'clip' } as unknown as ViewStyle
