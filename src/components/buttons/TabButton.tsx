import { StyleSheet } from 'react-native'
import type { TextEntry } from '@/i18n/texts'
import { useEntryText } from '../hooks/useEntryText'
import { Text } from '../layout/Text'
import { Icon, type IconSet } from '../media/Icon'
import { Mixins } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'
import { Touchable } from './Touchable'

export type TabLook = {
  iconSet: IconSet
  iconName: string
  iconSize: number
  textKey: TextEntry
}

type TabButtonProps = TabLook & {
  focused: boolean
  /** How much waits there. */
  count?: number
  onPress: () => void
  testID?: string
}

/** A tab in the bar under a module. */
export function TabButton({ focused, textKey, count, onPress, testID, ...icon }: TabButtonProps) {
  const colors = useOldThemedColors()
  const name = useEntryText()(textKey)
  return (
    <Touchable
      role="tab"
      aria-selected={focused}
      onPress={onPress}
      testID={testID}
      style={styles.tab}
    >
      <Icon
        iconSet={icon.iconSet}
        name={icon.iconName}
        size={icon.iconSize}
        color={focused ? colors.secondary : colors.icon_light}
      />
      <Text
        numberOfLines={1}
        style={[styles.label, { color: focused ? colors.secondary : colors.text_light }]}
      >
        {count === undefined ? name : `${name} (${count})`}
      </Text>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: Mixins.scale(12), textAlign: 'center' },
})
