import { Icon } from '@ldg/loomwright-shared'
import type { ColorValue } from 'react-native'
import { Pressable } from '@/design-system/components/Pressable'
import type { TextEntry } from '@/i18n/texts'
import { fingerRoom } from '../access/fingerRoom'
import { useEntryText } from '../hooks/useEntryText'

/** Only screen readers need it, and the text table has no entry for it. */
export const MORE: TextEntry = { no: 'Flere valg', en: 'More options', textChecked: false }

type MoreButtonProps = {
  color?: ColorValue
  disabled?: boolean
  onPress: () => void
  testID?: string
}

/** Three dots in a header that lead to what else can be done. */
export function MoreButton({ color, ...press }: MoreButtonProps) {
  const textOf = useEntryText()
  return (
    <Pressable {...press} role="button" aria-label={textOf(MORE)} style={fingerRoom}>
      <Icon iconType="MoreVertIcon" fill={color} />
    </Pressable>
  )
}
