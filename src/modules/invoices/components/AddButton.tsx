import { useThemedColors } from '@ldg/loomwright-shared'
import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import type { TextEntry } from '@/i18n/texts'

type AddButtonProps = Pick<ComponentProps<typeof Icon>, 'iconSet' | 'name'> & {
  textKey: TextEntry
  onPress: () => void
  testID?: string
}

/** Under a list of the order, for one more. */
export function AddButton({ textKey, onPress, testID, ...icon }: AddButtonProps) {
  const { text_tertiary: color } = useThemedColors().button
  return (
    <Touchable testID={testID} onPress={onPress} style={styles.button}>
      <Icon {...icon} size={Base.sizes.icon} color={color} />
      <Text textKey={textKey} style={[styles.text, { color }]} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    columnGap: Base.spacing.xs,
    minHeight: 44,
    paddingHorizontal: Base.spacing.md,
  },
  text: { fontSize: Base.fonts.s },
})
