/*
 * Looks up a drawing by its key and renders it with a size and colour from the theme, either bare
 * or inside a press target of fixed size.
 */
import { StyleSheet } from 'react-native'
import { type IconDrawingProps, type IconKey, ICONS } from '../icons/ICONS'
import { ICON_SIZE, SPACING } from '../sizes'
import { useLegacyThemedColors } from '../theme'
import { hitSlopFor } from './hitSlopFor'
import { Pressable } from './Pressable'

export type IconProps = Omit<IconDrawingProps, 'accessibilityLabel'> & {
  iconType: IconKey
  size?: keyof typeof ICON_SIZE
  a11yLabel?: string
  isPressable?: boolean
  onPress?: () => void
}

/**
 * Width and height of the press target, whatever the size of the drawing in it.
 */
const TARGET_SIZE = 2 * SPACING.MD

export function Icon({
  iconType,
  size = 'MD',
  fill,
  a11yLabel,
  isPressable = false,
  onPress,
  ...props
}: IconProps) {
  const colors = useLegacyThemedColors()
  const Drawing = ICONS[iconType]
  // The remaining props are spread last, so an explicit width or height beats the named size;
  // FeedbackFlow sets scale(32) this way.
  const drawing = (
    <Drawing
      width={ICON_SIZE[size]}
      height={ICON_SIZE[size]}
      fill={fill ?? colors.icon}
      fillRule="evenodd"
      accessibilityLabel={a11yLabel}
      {...props}
    />
  )
  // An onPress without isPressable has no effect, since it is never passed to the drawing.
  if (!isPressable) return drawing

  // The drawing keeps the given testID and the target gets a suffix: "save" gives "save-wrapper".
  return (
    <Pressable
      style={({ pressed }) => [styles.target, pressed && styles.pressed]}
      hitSlop={hitSlopFor(TARGET_SIZE)}
      onPress={onPress}
      role="button"
      testID={props.testID && `${props.testID}-wrapper`}
    >
      {drawing}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  target: {
    width: TARGET_SIZE,
    height: TARGET_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.5 },
})
