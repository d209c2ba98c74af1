import { Dimensions, PixelRatio } from 'react-native'

/** Width of the screen on which the designs are drawn. */
const DESIGN_WIDTH = 375

export const dimensions = { fullWidth: Dimensions.get('window').width }

/** Tablets and wide windows show more, not bigger things. */
const ratio = Math.min(Math.max(dimensions.fullWidth / DESIGN_WIDTH, 0.85), 1.2)

/** A size of the designs on this screen, on whole pixels so that thin lines never vanish. */
export const scale = (size: number) => PixelRatio.roundToNearestPixel(size * ratio)

export const SPACING = {
  XXS: scale(4),
  XS: scale(8),
  SM: scale(12),
  MD: scale(16),
  LG: scale(20),
  XL: scale(24),
  XXL: scale(28),
}

export const FONT_SIZE = {
  XXS: scale(12),
  XS: scale(14),
  MD: scale(16),
  LG: scale(20),
  XL: scale(24),
}

export const FONT_WEIGHT = { LIGHT: '300', REGULAR: '400', MEDIUM: '500' } as const

export const BORDER_RADIUS = {
  XXS: scale(4),
  XS: scale(8),
  SM: scale(12),
  XXL: scale(28),
}

export const ICON_SIZE = { SM: scale(20), MD: scale(24) }
