import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SaveLabel } from '@/components/buttons/SaveLabel'
import { CommentField } from '@/components/inputs/CommentField'
import { DateInput } from '@/components/inputs/DateInput'
import { SearchableSelect } from '@/components/inputs/SearchableSelect'
import { TextInput } from '@/components/inputs/TextInput'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { type FormProps, formSheet } from '@/components/modals/formSheet'
import { Base } from '@/components/theme'
import { TEXT, type TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { CustomerSelect } from '@/modules/invoices/components/CustomerSelect'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { getState } from '@/store/handle'
import { useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { SERVER_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { ProjectActions } from '../store/projectActions'
import { getEmployees } from '../store/projectSelectors'
import type { ProjectEmployee, ProjectForm } from '../store/records'

type CreateOrUpdateProjectModalProps = {
  isVisible: boolean
  onClose: () => void
  /** The form stays open with its input after `false` or a rejection. */
  onSave: (form: ProjectForm) => Promise<boolean | void>
  /** Nothing for a new project. */
  defaultValues?: Partial<ProjectForm>
  titleKey?: TextKey
  saveButtonKey?: TextKey
}

/** The main data of a project, new or changed. */
export const CreateOrUpdateProjectModal = formSheet(ProjectFormSheet)

const thisMonday = () => dayjs().startOf('isoWeek').format(SERVER_FORMAT)

function ProjectFormSheet({
  sheet,
  onSave,
  defaultValues = {},
  titleKey = 'ADD_NEW_PROJECT',
  saveButtonKey = 'CREATE',
}: FormProps<CreateOrUpdateProjectModalProps>) {
  const translate = useTranslate()
  const employeeId = useAppSelector(getEmployeeId)
  const employees = useAppSelector(getEmployees)
  const [name, setName] = useState(defaultValues.name ?? '')
  const [customer, setCustomer] = useState(defaultValues.customer)
  /** Until the user decides it is themself, as soon as they are known to be offered. Null for nobody. */
  const [chosenManager, setManager] = useState<ProjectEmployee | null | undefined>(
    defaultValues.manager,
  )
  const [startDate, setStartDate] = useState(() => defaultValues.startDate ?? thisMonday())
  const [endDate, setEndDate] = useState(defaultValues.endDate ?? '')
  const [wrong, setWrong] = useState({ start: false, end: false })
  const [description, setDescription] = useState(defaultValues.description ?? '')

  const manager =
    chosenManager === undefined ? employees.find(({ id }) => id === employeeId) : chosenManager

  const chooseStart = (date: string) => {
    const isWrong = endDate !== '' && date > endDate
    setWrong({ ...wrong, start: isWrong })
    if (!isWrong) setStartDate(date)
  }
  const chooseEnd = (date: string) => {
    const isWrong = date < startDate
    setWrong({ ...wrong, end: isWrong })
    if (!isWrong) setEndDate(date)
  }
  const save = () =>
    manager &&
    sheet.save(() => onSave({ name, customer, manager, startDate, endDate, description }))

  return (
    <BottomHalfModal
      {...sheet.modal}
      textKey={TEXT[titleKey]}
      onSave={save}
      saveComponent={<SaveLabel textKey={TEXT[saveButtonKey]} icon="check" />}
      isSaveButtonDisabled={!name || !startDate || !manager}
    >
      <View style={styles.form}>
        <TextInput
          testID="project_name"
          labelKey={TEXT.NAME}
          value={name}
          onChangeText={setName}
          readOnly={sheet.isSaving}
        />
        <View style={styles.dates}>
          <DateInput
            testID="start_date"
            labelKey={TEXT.START_DATE}
            date={startDate}
            errorKey={wrong.start ? TEXT.INVALID_PROJECT_START_DATE : undefined}
            onChangeDate={chooseStart}
            readOnly={sheet.isSaving}
            containerStyle={styles.date}
          />
          <DateInput
            testID="end_date"
            labelKey={TEXT.END_DATE}
            date={endDate}
            errorKey={wrong.end ? TEXT.INVALID_PROJECT_END_DATE : undefined}
            onChangeDate={chooseEnd}
            readOnly={sheet.isSaving}
            containerStyle={styles.date}
          />
        </View>
        <CustomerSelect
          customer={customer}
          onSelect={chosen => {
            if (chosen?.id) setCustomer({ id: chosen.id, name: chosen.name })
          }}
          isReadOnly={sheet.isSaving}
        />
        <SearchableSelect
          testID="project_manager"
          label={translate('PROJECT_MANAGER')}
          value={manager ?? undefined}
          options={employees}
          keyExtractor={({ id }) => String(id)}
          valueExtractor={({ id }) => id}
          labelExtractor={({ firstName = '', lastName = '' }) => `${firstName} ${lastName}`}
          renderNoSelection
          // Should they have failed to be read, they are asked for again.
          onSelectOpen={() =>
            employees.length > 0 ||
            runAction(ProjectActions.initializeProjectModule()).then(
              () => getEmployees(getState()).length > 0,
            )
          }
          onSelect={chosen => setManager(chosen ?? null)}
          isReadOnly={sheet.isSaving}
        />
        <CommentField
          title="DESCRIPTION"
          comment={description}
          onChangeComment={setDescription}
          isEditable={!sheet.isSaving}
        />
      </View>
    </BottomHalfModal>
  )
}

const styles = StyleSheet.create({
  form: {
    rowGap: Base.spacing.sm,
    paddingHorizontal: Base.spacing.md,
    paddingBottom: Base.spacing.lg,
  },
  dates: { flexDirection: 'row', columnGap: Base.spacing.sm },
  date: { flex: 1 },
})
