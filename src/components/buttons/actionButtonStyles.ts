import { FONT_FAMILY, FONT_SIZE, PALETTE, SPACING } from '@ldg/loomwright-shared'
import { Dimensions, StyleSheet } from 'react-native'
import { Base, Colors } from '../theme'

export const DEFAULT_ACTIVE_OPACITY = 0.85

export const shadowStyle = {
  shadowOpacity: 0.35,
  shadowOffset: { width: 0, height: 5 },
  shadowColor: '#000',
  shadowRadius: 3,
  elevation: 5,
}

export const alignItemsMap = { center: 'center', left: 'flex-start', right: 'flex-end' } as const

export const WIDTH = Dimensions.get('window').width

/** Room under a circle for its shadow. */
export const SHADOW_SPACE = Base.spacing.sm

export const TEXT_HEIGHT = Base.spacing.xl

export const actionButtonStyles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: 'transparent' },
  text: {
    // Puts the plus sign of this font in the middle.
    marginTop: -SPACING.XXS,
    fontFamily: FONT_FAMILY,
    fontSize: SPACING.XL,
    color: PALETTE.WHITE,
  },
})

export const actionButtonItemStyles = StyleSheet.create({
  label: {
    position: 'absolute',
    minHeight: TEXT_HEIGHT,
    justifyContent: 'center',
    alignItems: 'center',
    paddingHorizontal: SPACING.XS,
    borderRadius: SPACING.XXS,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: Colors.OLD_PALETTE.GRAY_200,
    backgroundColor: PALETTE.WHITE,
  },
  text: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE.XXS,
    color: Colors.OLD_PALETTE.GRAY_800,
  },
})
