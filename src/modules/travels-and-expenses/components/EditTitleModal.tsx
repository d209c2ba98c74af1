import { SPACING } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { TextInput } from '@/components/inputs/TextInput'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { type FormProps, formSheet } from '@/components/modals/formSheet'
import { TEXT } from '@/i18n/texts'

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
    // What was typed stays.
    if (text === source) setText(title)
  }
  const typed = text.trim()
  const save = () => {
    if (typed === title && !sheet.hasFailed) return sheet.close()
    return sheet.save(() => onSaveTitle(typed))
  }
  return (
    <BottomHalfModal
      labelKey={TEXT.TITLE}
      {...sheet.modal}
      // What was typed stands there again the next time.
      onClose={() => sheet.isSaving || sheet.setAside()}
      onSave={save}
      isSaveButtonDisabled={readOnly || !typed || sheet.isSaving}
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
