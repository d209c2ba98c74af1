import { ActivityIndicator, StyleSheet, View } from 'react-native'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { decorative } from '../access/decorative'
import { Touchable } from '../buttons/Touchable'
import { Text } from '../layout/Text'
import { Icon } from '../media/Icon'
import { Base } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'

type SectionHeaderProps = {
  title: TextKey
  count?: number
  /** Shows that the count isn't known yet, or that the section changes. */
  isLoading?: boolean
  isExpanded: boolean
  onPress: () => void
}

/** Opens and closes a section of a page: "Order lines (2)". */
export function SectionHeader({
  title,
  count,
  isLoading = false,
  isExpanded,
  onPress,
}: SectionHeaderProps) {
  const translate = useTranslate()
  const { text, icon } = useOldThemedColors()
  return (
    <Touchable aria-expanded={isExpanded} onPress={onPress} style={styles.header}>
      <Text style={[styles.title, { color: text }]}>
        {translate(title)}
        {!isLoading && count !== undefined && ` (${count})`}
      </Text>
      {isLoading && <ActivityIndicator {...decorative} size="small" color={icon} />}
      <View style={styles.space} />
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
    columnGap: Base.spacing.xs,
    minHeight: 44,
    paddingHorizontal: Base.spacing.md,
  },
  space: { flex: 1 },
  title: { fontSize: Base.fonts.m, fontWeight: '500' },
})
