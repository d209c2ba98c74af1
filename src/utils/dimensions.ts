import { initialWindowMetrics } from 'react-native-safe-area-context'

/** The height of the system's status bar, as it was when the app started. */
export const getStatusBarHeight = () => initialWindowMetrics?.insets.top ?? 0

/** The room that the home indicator takes at the bottom of the screen. */
export const getBottomSpace = () => initialWindowMetrics?.insets.bottom ?? 0
