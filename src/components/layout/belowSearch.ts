import { Keyboard } from 'react-native'

/**
 * What a list below a search field needs while its user types: a row takes the first tap, and dragging
 * puts the keyboard away, which covers the last rows.
 */
export const belowSearch = {
  keyboardShouldPersistTaps: 'handled',
  onScrollBeginDrag: () => Keyboard.dismiss(),
} as const
