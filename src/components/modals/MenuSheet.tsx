import { FONT_SIZE, scale, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Pressable } from '@/design-system/components/Pressable'
import type { TextEntry } from '@/i18n/texts'
import { Text } from '../layout/Text'
import { Icon } from '../media/Icon'
import { Base } from '../theme'
import { BottomHalfModal } from './BottomHalfModal'

type MenuSheetProps = {
  labelKey: TextEntry
  entries: {
    textKey: TextEntry
    /** A glyph of the font "MaterialCommunityIcons". */
    icon?: string
    /** It is being done already. */
    isBusy?: boolean
    onPress: () => void
  }[]
  isVisible: boolean
  onClose: () => void
  /** The sheet has gone: time for what an entry opens. */
  onHidden: () => void
}

/** A sheet with what can be done, line by line. */
export function MenuSheet({ labelKey, entries, isVisible, onClose, onHidden }: MenuSheetProps) {
  const { modal } = useThemedColors()
  // Until it has ended nothing else can be opened: what all of this is about may be gone by then.
  const isWorking = entries.some(({ isBusy }) => isBusy)
  return (
    <BottomHalfModal
      labelKey={labelKey}
      isVisible={isVisible}
      isLoading={isWorking}
      onClose={() => isWorking || onClose()}
      onModalHide={onHidden}
      hideSaveButton
    >
      <View style={styles.entries}>
        {entries.map(({ textKey, icon, isBusy, onPress }) => (
          <Pressable
            key={textKey.en}
            role="button"
            disabled={isWorking}
            onPress={onPress}
            style={({ pressed }) => [
              styles.entry,
              { backgroundColor: modal.row },
              (pressed || isBusy) && styles.pressed,
            ]}
          >
            <Text textKey={textKey} style={[styles.text, { color: modal.text }]} />
            {icon && (
              <Icon
                iconSet="MaterialCommunityIcons"
                name={icon}
                size={Base.sizes.icon}
                color={modal.icon}
              />
            )}
          </Pressable>
        ))}
      </View>
    </BottomHalfModal>
  )
}

const styles = StyleSheet.create({
  entries: { paddingHorizontal: SPACING.MD, paddingBottom: SPACING.XL, gap: SPACING.XS },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: scale(56),
    paddingHorizontal: SPACING.MD,
    borderRadius: scale(4),
  },
  pressed: { opacity: 0.5 },
  text: { flexShrink: 1, fontSize: FONT_SIZE.MD },
})
