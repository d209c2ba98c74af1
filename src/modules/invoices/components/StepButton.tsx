import { useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'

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
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dimmed: { opacity: 0.3 },
})
