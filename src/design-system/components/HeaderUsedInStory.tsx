import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { FONT_SIZE, FONT_WEIGHT, scale, SPACING } from '../sizes'
import { useLegacyThemedColors } from '../theme'
import { useWords } from '../words'
import { hitSlopFor } from './hitSlopFor'
import { Icon } from './Icon'
import { Pressable } from './Pressable'
import { Text } from './Text'

export type HeaderProps = {
  title?: string
  /** Stands in the title's place when there is no title. */
  titleComponent?: ReactNode
  /** Takes the place of the back arrow. With null the place is empty and can't be pressed. */
  leftComponent?: ReactNode
  onLeftPress?: () => void
  rightComponent?: ReactNode
  backgroundColor?: string
  testId?: string
}

const CONTROL_SIZE = scale(40)

/** The top bar by itself, which knows of no navigator. */
export function HeaderUsedInStory({
  title,
  titleComponent,
  leftComponent,
  onLeftPress,
  rightComponent,
  backgroundColor,
  testId,
}: HeaderProps) {
  const colors = useLegacyThemedColors()
  const words = useWords()
  const paddingTop = useSafeAreaInsets().top + SPACING.MD

  return (
    <View
      style={[styles.bar, { paddingTop, backgroundColor: backgroundColor ?? colors.surface }]}
      testID={testId}
    >
      <View style={[styles.titleArea, { top: paddingTop + scale(9) }]}>
        {title ? (
          <Text
            // The bar doesn't grow, and has its controls on either side.
            maxFontSizeMultiplier={1.3}
            style={[styles.title, { color: colors.text }]}
            role="heading"
          >
            {title}
          </Text>
        ) : (
          titleComponent
        )}
      </View>
      {leftComponent === null ? (
        <View style={styles.left} />
      ) : (
        <Pressable
          style={({ pressed }) => [styles.left, pressed && styles.pressed]}
          hitSlop={hitSlopFor(CONTROL_SIZE)}
          onPress={onLeftPress}
          role="button"
          aria-label={leftComponent ? undefined : words.back}
          testID="HeaderBackButton"
        >
          {leftComponent ?? <Icon iconType="ArrowBackIcon" fill={colors.PRIMARY_ICON} />}
        </Pressable>
      )}
      <View style={styles.right}>{rightComponent}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: SPACING.MD,
    paddingBottom: SPACING.MD,
  },
  // Drawn first, so that the controls lie above it and stay pressable where they meet.
  titleArea: {
    position: 'absolute',
    left: CONTROL_SIZE,
    right: CONTROL_SIZE,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  title: {
    fontSize: FONT_SIZE.MD,
    fontWeight: FONT_WEIGHT.MEDIUM,
    lineHeight: scale(20),
    textAlign: 'center',
  },
  left: { width: CONTROL_SIZE, height: CONTROL_SIZE, justifyContent: 'center' },
  right: { maxHeight: CONTROL_SIZE, justifyContent: 'center' },
  pressed: { opacity: 0.5 },
})
