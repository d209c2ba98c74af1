import { StyleSheet } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'

type SectionHeaderProps = {
  title: TextKey
  count: number
  isExpanded: boolean
  onPress: () => void
}

/** Opens and closes a list of the order: "Order lines (2)". */
export function SectionHeader({ title, count, isExpanded, onPress }: SectionHeaderProps) {
  const translate = useTranslate()
  const { text, icon } = useOldThemedColors()
  return (
    <Touchable aria-expanded={isExpanded} onPress={onPress} style={styles.header}>
      <Text style={[styles.title, { color: text }]}>{`${translate(title)} (${count})`}</Text>
      <Icon
        iconSet="MaterialIcons"
        name={isExpanded ? 'expand-less' : 'expand-more'}
        size={Base.sizes.icon}
        color={icon}
      />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
    paddingHorizontal: Base.spacing.md,
  },
  title: { fontSize: Base.fonts.m, fontWeight: '500' },
})
