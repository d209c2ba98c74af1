import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'

type SaveModalProps = {
  isVisible: boolean
  isDiscardOptionVisible: boolean
  /** May return a promise: until it settles, further presses are ignored. */
  onSave: () => unknown
  onDiscard: () => void
  onDelete: () => void
  onClose: () => void
}

/** Asks what becomes of the changes when the user leaves the order. */
export function SaveModal({
  isVisible,
  isDiscardOptionVisible,
  onSave,
  onDiscard,
  onDelete,
  onClose,
}: SaveModalProps) {
  const { error } = useOldThemedColors()
  return (
    <BottomHalfModal
      labelKey={TEXT.SAVE_ORDER}
      isVisible={isVisible}
      onClose={onClose}
      hideSaveButton
    >
      <View style={styles.buttons}>
        <Button titleKey={TEXT.SAVE_ORDER} onPress={onSave} />
        {isDiscardOptionVisible && (
          <Button type="secondary" titleKey={TEXT.DISCARD} onPress={onDiscard} />
        )}
        <Button
          titleKey={TEXT.BUTTON_DELETE}
          buttonColor={{ default: error, active: error }}
          onPress={onDelete}
        />
      </View>
    </BottomHalfModal>
  )
}

const styles = StyleSheet.create({
  buttons: {
    rowGap: Base.spacing.sm,
    paddingHorizontal: Base.spacing.md,
    paddingBottom: Base.spacing.lg,
  },
})
