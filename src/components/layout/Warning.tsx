import { ICONS, PALETTE } from '@ldg/loomwright-shared'
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native'
import { TEXT, type TextEntry } from '@/i18n/texts'
import type { TextParams } from '@/i18n/translate'
import { fingerRoom } from '../access/fingerRoom'
import { useEntryText } from '../hooks/useEntryText'
import { Base, Mixins } from '../theme'
import { Text } from './Text'

type WarningProps = {
  isVisible: boolean
  message: TextEntry
  messageParams?: TextParams
  onClose: () => void
  containerStyle?: StyleProp<ViewStyle>
}

/** A yellow strip that its user can close; the caller then takes it away. */
export function Warning({
  isVisible,
  message,
  messageParams,
  onClose,
  containerStyle,
}: WarningProps) {
  const textOf = useEntryText()
  if (!isVisible) return null
  return (
    <View testID="Warning" style={[styles.strip, containerStyle]}>
      <ICONS.WarningIcon {...drawing} />
      <Text textKey={message} params={messageParams} style={styles.message} />
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={textOf(TEXT.A11Y_LABEL_CLOSE)}
        onPress={onClose}
        style={fingerRoom}
      >
        <ICONS.CloseIcon {...drawing} />
      </TouchableOpacity>
    </View>
  )
}

const drawing = {
  width: Base.sizes.icon,
  height: Base.sizes.icon,
  fill: PALETTE.GREY_100,
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: PALETTE.YELLOW_40,
    padding: Base.spacing.sm,
    borderRadius: Mixins.scale(10),
  },
  message: { flex: 1, fontSize: Base.fonts.s, paddingHorizontal: Base.spacing.sm },
})
