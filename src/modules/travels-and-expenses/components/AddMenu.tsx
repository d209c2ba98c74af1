import {
  FONT_SIZE,
  Icon,
  type IconKey,
  PALETTE,
  scale,
  SPACING,
  useThemedColors,
} from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { circle } from '@/design-system/circle'
import { Pressable } from '@/design-system/components/Pressable'
import { TEXT, type TextKey } from '@/i18n/texts'

export type AddMenuEntry = {
  titleKey: TextKey
  /** Why it is disabled, say. */
  subtitleKey?: TextKey
  icon: IconKey
  isDisabled?: boolean
  onPress: () => void
}

type AddMenuProps = {
  titleKey: TextKey
  entries: AddMenuEntry[]
  isVisible: boolean
  onClose: () => void
}

/** A sheet with what can be begun from here. */
export function AddMenu({ titleKey, entries, isVisible, onClose }: AddMenuProps) {
  return (
    <BottomHalfModal
      isVisible={isVisible}
      onClose={onClose}
      textKey={TEXT[titleKey]}
      hideSaveButton
    >
      <View style={styles.entries}>
        {entries.map(entry => (
          <Entry
            key={entry.titleKey}
            {...entry}
            onPress={() => {
              onClose()
              entry.onPress()
            }}
          />
        ))}
      </View>
    </BottomHalfModal>
  )
}

function Entry({ titleKey, subtitleKey, icon, isDisabled = false, onPress }: AddMenuEntry) {
  const colors = useThemedColors()
  const color = isDisabled ? colors.input.text_disabled : colors.text
  return (
    <Pressable
      role="button"
      disabled={isDisabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.entry,
        { backgroundColor: colors.modal.row },
        pressed && styles.pressed,
      ]}
    >
      <Icon iconType={icon} fill={isDisabled ? color : colors.icon} />
      <View style={styles.texts}>
        <Text textKey={TEXT[titleKey]} style={[styles.title, { color }]} />
        {subtitleKey && <Text textKey={TEXT[subtitleKey]} style={{ color: colors.subtext }} />}
      </View>
      <View
        style={[styles.badge, { backgroundColor: isDisabled ? PALETTE.GREY_10 : PALETTE.BLUE_10 }]}
      >
        <Icon iconType="AddIcon" fill={isDisabled ? PALETTE.GREY_40 : PALETTE.GREY_100} />
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  entries: { paddingHorizontal: SPACING.MD, paddingBottom: SPACING.XL, gap: SPACING.XS },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: scale(56),
    paddingVertical: SPACING.XS,
    paddingHorizontal: SPACING.SM,
    borderRadius: scale(4),
  },
  pressed: { opacity: 0.5 },
  texts: { flex: 1, marginHorizontal: SPACING.SM },
  title: { fontSize: FONT_SIZE.MD },
  badge: circle(scale(32)),
})
