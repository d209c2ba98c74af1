import { useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { circle } from '@/design-system/circle'

type StepButtonProps = { icon: 'minus' | 'plus'; isDisabled: boolean; onPress: () => void }

/** One more, or one less. */
export function StepButton({ icon, isDisabled, onPress }: StepButtonProps) {
  const { text_tertiary: color } = useThemedColors().button
  return (
    <Touchable
      testID={icon === 'plus' ? 'add_button' : 'substract_button'}
      accessibilityLabel={icon === 'plus' ? '+1' : '−1'}
      disabled={isDisabled}
      onPress={onPress}
      style={[styles.button, { borderColor: color }, isDisabled && styles.dimmed]}
    >
      <Icon iconSet="MaterialCommunityIcons" name={icon} size={Base.sizes.icon} color={color} />
    </Touchable>
  )
}

const SIZE = 44

const styles = StyleSheet.create({
  button: {
    ...circle(SIZE),
    borderWidth: 1,
  },
  dimmed: { opacity: 0.3 },
})
