import { ICONS, PALETTE } from '@ldg/loomwright-shared'
import { Pressable, StyleSheet } from 'react-native'
import { circle } from '@/design-system/circle'
import { TEXT } from '@/i18n/texts'
import { useEntryText } from '../hooks/useEntryText'
import { Base, Mixins } from '../theme'

type BackButtonProps = { goBack: () => void }

/** The round close button of the camera screens. */
export function BackButton({ goBack }: BackButtonProps) {
  const textOf = useEntryText()
  return (
    <Pressable
      testID="NavigationButton"
      accessibilityRole="button"
      accessibilityLabel={textOf(TEXT.A11Y_LABEL_CLOSE)}
      hitSlop={Base.spacing.xs}
      onPress={goBack}
      style={styles.circle}
    >
      <ICONS.CloseIcon width={Mixins.scale(16)} height={Mixins.scale(16)} fill={PALETTE.GREY_100} />
    </Pressable>
  )
}

const SIZE = 2 * Base.spacing.md

const styles = StyleSheet.create({
  circle: {
    ...circle(SIZE),
    backgroundColor: PALETTE.BLUE_10,
  },
})
