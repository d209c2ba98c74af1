import { Platform } from 'react-native'
import { Mixins } from '../theme'

const size = Mixins.scale(16)

/** Some browsers zoom in on a field whose letters are smaller than 16 points, and stay there. */
export const FIELD_FONT_SIZE = Platform.select({ web: Math.max(16, size), default: size })
