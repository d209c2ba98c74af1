import { SPACING } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { TextInput } from '@/components/inputs/TextInput'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { type FormProps, formSheet } from '@/components/modals/formSheet'
import { TEXT } from '@/i18n/texts'
import { useAppSelector } from '@/store/hooks'
import { selectIsLoading } from '../store/travelsAndExpensesSelectors'

type EditTitleModalProps = {
  isVisible: boolean
  readOnly: boolean
  /** What stands in the header, which may only say that there is no title. */
  title: string
  /** Tells whether it is saved. */
  onSaveTitle: (title: string) => Promise<boolean>
  onClose: () => void
}

/** Gives a report another title. */
export const EditTitleModal = formSheet(EditTitleForm)

function EditTitleForm({ sheet, readOnly, title, onSaveTitle }: FormProps<EditTitleModalProps>) {
  const [source, setSource] = useState(title)
  const [text, setText] = useState(title)
  if (source !== title) {
    setSource(title)
    setText(title)
  }
  const typed = text.trim()
  // It would take back what another change of the report is just writing.
  const isBusy = useAppSelector(selectIsLoading) || sheet.isSaving
  const save = () => {
    if (typed === title) return sheet.close()
    return sheet.save(() => onSaveTitle(typed))
  }
  return (
    <BottomHalfModal
      labelKey={TEXT.TITLE}
      {...sheet.modal}
      isLoading={isBusy}
      // What was typed stands there again the next time.
      onClose={() => sheet.isSaving || sheet.setAside()}
      onSave={save}
      isSaveButtonDisabled={readOnly || !typed || isBusy}
    >
      <View style={styles.content}>
        <TextInput
          labelKey={TEXT.TITLE}
          value={text}
          onChangeText={setText}
          readOnly={readOnly || sheet.isSaving}
          autoFocus
        />
      </View>
    </BottomHalfModal>
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: SPACING.MD, paddingBottom: SPACING.XL },
})
