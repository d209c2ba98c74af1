import { processColor } from 'react-native'
import { PALETTE } from '@/design-system/colors'
import { dimensions } from './Base'

export { scale } from '@/design-system/sizes'

/** A percentage of the window's width. */
export const wdp = (percentage: number) => (dimensions.fullWidth * percentage) / 100

/** How light a colour looks, from 0 (black) to 1 (white). */
function luminance(color: string) {
  const argb = Number(processColor(color) ?? 0)
  const [red = 0, green = 0, blue = 0] = [16, 8, 0].map(shift => {
    const channel = ((argb >> shift) & 0xff) / 255
    return channel <= 0.04045 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4
  })
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}

/** Black or white, whichever stands out more on the background. */
export const contrastColor = (background: string) =>
  luminance(background) > 0.179 ? PALETTE.BLACK : PALETTE.WHITE
