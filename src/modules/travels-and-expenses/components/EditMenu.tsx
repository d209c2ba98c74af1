import { FONT_SIZE, scale, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { Base } from '@/components/theme'
import { Pressable } from '@/design-system/components/Pressable'
import { TEXT } from '@/i18n/texts'
import type { EditMenuEntry } from './useEditModalOptions'

type EditMenuProps = {
  entries: EditMenuEntry[]
  isVisible: boolean
  onClose: () => void
  /** The sheet has gone: time for what an entry opens. */
  onHidden: () => void
}

/** A sheet with what can be done with a report. */
export function EditMenu({ entries, isVisible, onClose, onHidden }: EditMenuProps) {
  const { modal } = useThemedColors()
  return (
    <BottomHalfModal
      labelKey={TEXT.EDIT}
      isVisible={isVisible}
      onClose={onClose}
      onModalHide={onHidden}
      hideSaveButton
    >
      <View style={styles.entries}>
        {entries.map(({ titleKey, icon, onPress }) => (
          <Pressable
            key={titleKey}
            role="button"
            onPress={onPress}
            style={({ pressed }) => [
              styles.entry,
              { backgroundColor: modal.row },
              pressed && styles.pressed,
            ]}
          >
            <Text textKey={TEXT[titleKey]} style={[styles.text, { color: modal.text }]} />
            <Icon
              iconSet="MaterialCommunityIcons"
              name={icon}
              size={Base.sizes.icon}
              color={modal.icon}
            />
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
