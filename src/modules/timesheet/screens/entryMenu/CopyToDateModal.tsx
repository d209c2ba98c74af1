import { useRef, useState } from 'react'
import { View } from 'react-native'
import { SaveLabel } from '@/components/buttons/SaveLabel'
import { useToday } from '@/components/hooks/useToday'
import { DateInput } from '@/components/inputs/DateInput'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { buildModalStyles } from '../../components/modalStyles'
import { COPY_DATE } from '../../constants'
import type { DateKey, ShownEntry } from '../../store/records'

type CopyToDateModalProps = {
  entry: ShownEntry
  isVisible: boolean
  copyEntry: (entry: ShownEntry, action: typeof COPY_DATE, date: DateKey) => void
  closeModal: () => void
}

/** Asks for the day to which an entry is copied. */
export function CopyToDateModal({ entry, isVisible, copyEntry, closeModal }: CopyToDateModalProps) {
  const styles = buildModalStyles(useOldThemedColors())
  const today = useToday()
  const [date = today, setDate] = useState<DateKey>()
  const isCopyRequested = useRef(false)

  const copy = () => {
    if (!isCopyRequested.current) return
    isCopyRequested.current = false
    copyEntry(entry, COPY_DATE, date)
  }

  return (
    <BottomHalfModal
      labelKey={TEXT.COPY_TO_DATE}
      isVisible={isVisible}
      onClose={closeModal}
      onModalHide={() => setTimeout(copy)}
      onSave={() => {
        isCopyRequested.current = true
        closeModal()
      }}
      saveComponent={<SaveLabel textKey={TEXT.COPY} icon="content-copy" />}
    >
      <View style={styles.content}>
        <DateInput labelKey={TEXT.DATE} date={date} onChangeDate={setDate} />
      </View>
    </BottomHalfModal>
  )
}
