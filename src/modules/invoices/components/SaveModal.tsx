import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'

type SaveModalProps = {
  isVisible: boolean
  isDiscardOptionVisible: boolean
  /** The order is being saved: nothing can be discarded or deleted until that has ended. */
  isSaving?: boolean
  /** A chosen file is still to come: until then only the saving waits. */
  isPicking?: boolean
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
  isSaving,
  isPicking,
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
      onClose={() => {
        if (!isSaving) onClose()
      }}
      isLoading={isSaving}
      hideSaveButton
    >
      <View style={styles.buttons}>
        <Button
          titleKey={TEXT.SAVE_ORDER}
          loading={isSaving || isPicking}
          disabled={isPicking}
          onPress={onSave}
        />
        {isDiscardOptionVisible && (
          <Button
            type="secondary"
            titleKey={TEXT.DISCARD}
            disabled={isSaving}
            onPress={onDiscard}
          />
        )}
        <Button
          titleKey={TEXT.BUTTON_DELETE}
          disabled={isSaving}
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
