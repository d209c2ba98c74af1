import { Icon, PALETTE, scale } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { fingerRoom } from '@/components/access/fingerRoom'
import { useEntryText } from '@/components/hooks/useEntryText'
import { Pressable } from '@/design-system/components/Pressable'
import type { TextEntry } from '@/i18n/texts'

type FilterIconComponentProps = {
  setIsVisible: (isVisible: boolean) => void
  /** Something is filtered out. */
  isActive: boolean
}

/** Only screen readers need it, and the text table has no entry for it. */
const FILTER: TextEntry = { no: 'Filtrer', en: 'Filter', textChecked: false }

/** Opens the filters; a dot tells that some are off. */
export function FilterIconComponent({ setIsVisible, isActive }: FilterIconComponentProps) {
  const textOf = useEntryText()
  return (
    <Pressable
      role="button"
      aria-label={textOf(FILTER)}
      onPress={() => setIsVisible(true)}
      style={fingerRoom}
    >
      <Icon iconType="FilterListIcon" />
      {isActive && <View testID="ActiveFilter" style={styles.dot} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    top: scale(10),
    right: scale(8),
    width: scale(8),
    height: scale(8),
    borderRadius: scale(4),
    backgroundColor: PALETTE.BLUE_100,
  },
})
