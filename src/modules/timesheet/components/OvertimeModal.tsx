import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useToday } from '@/components/hooks/useToday'
import { DateInput } from '@/components/inputs/DateInput'
import { SearchableSelect } from '@/components/inputs/SearchableSelect'
import { Text } from '@/components/layout/Text'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { type FormProps, formSheet } from '@/components/modals/formSheet'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { selectIsReadOnly } from '@/modules/session/store/permissionsReducer'
import { getState } from '@/store/handle'
import { useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { trackClick } from '@/utils/analytics'
import { weekKey } from '../dateKeys'
import { ACTIONS } from '../store/actions'
import type {
  DateKey,
  NewSpecification,
  SalaryType,
  SalaryTypeSpecification,
} from '../store/records'
import { getStateSalaryTypeSpecifications } from '../store/timesheetSelectors'
import { formatHoursToTimeObject, formatTimeToHours } from '../timeFormats'
import { buildModalStyles } from './modalStyles'
import { selectIsApproved } from './selectIsApproved'
import { TimeInput } from './TimeInput'
import { usePeriodsOf } from './usePeriodsOf'
import { useTruthAfterFailure } from './useTruthAfterFailure'
import { useUnheardTries } from './useUnheardTries'

type OvertimeModalProps = {
  isVisible: boolean
  /** Nothing for a new registration. */
  editing?: SalaryTypeSpecification[]
  /** Without it the form asks for the day. */
  currentDate?: DateKey
  onClose: () => void
}

type Row = {
  id: number
  date?: DateKey
  salaryType?: SalaryType
  hours: number
  minutes: number
  /** The hours as they are stored; missing for a new registration. */
  count?: number
}

const rowOf = (specification: SalaryTypeSpecification): Row => ({
  ...specification,
  ...formatHoursToTimeObject(specification.count),
})

const isChanged = ({ hours, minutes, count = 0 }: Row) => {
  const stored = formatHoursToTimeObject(count)
  return hours !== stored.hours || minutes !== stored.minutes
}

/** Hours that the user left alone go back as exact as they came. */
const countOf = (row: Row) =>
  row.count !== undefined && !isChanged(row) ? row.count : formatTimeToHours(row.hours, row.minutes)

type CompleteRow = Row & { date: DateKey; salaryType: SalaryType }
const isComplete = (row: Row): row is CompleteRow =>
  row.date !== undefined && row.salaryType !== undefined

/** Registers overtime and allowances beside the hours of a day, changes them and deletes them. */
export const OvertimeModal = formSheet(OvertimeForm)

function OvertimeForm({ sheet, editing, currentDate }: FormProps<OvertimeModalProps>) {
  const translate = useTranslate()
  const styles = buildModalStyles(useOldThemedColors())
  const salaryTypes = useAppSelector(({ timesheet }) => timesheet.salaryTypesWrapper)
  const isEditing = editing !== undefined
  const [rows, setRows] = useState<Row[]>(
    () => editing?.map(rowOf) ?? [{ id: 0, date: currentDate, hours: 0, minutes: 0 }],
  )
  const change = (index: number, part: Partial<Row>) =>
    setRows(current => current.map((row, at) => (at === index ? { ...row, ...part } : row)))

  const [first] = rows
  const isBegun = isEditing || !first || first.salaryType !== undefined || isChanged(first)
  // Until then the form belongs to the day behind it, also when midnight passes.
  if (currentDate && !isBegun && first.date !== currentDate) change(0, { date: currentDate })
  const dates = rows.flatMap(({ date }) => date ?? [])
  const today = useToday()
  const date = first?.date ?? today
  usePeriodsOf(date, dates.length > 0)
  const isReadOnly = useAppSelector(selectIsReadOnly)
  const isApproved = useAppSelector(state => dates.some(day => selectIsApproved(day)(state)))

  const tellEnd = useTruthAfterFailure()

  const finish = (action: string, work: () => Promise<boolean>) => {
    trackClick({ label: 'overtime', action })
    return sheet.save(async () => {
      const succeeded = await work()
      tellEnd(date, succeeded)
      return succeeded
    })
  }
  const update = (action: string, newCountOf: (row: Row) => number) =>
    finish(action, () =>
      runAction(
        ACTIONS.updateSalaryTypeSpecification(
          rows.filter(isComplete).map(row => ({
            id: row.id,
            salaryType: row.salaryType,
            date: row.date,
            count: newCountOf(row),
          })),
        ),
      ),
    )
  const { triesBefore, knownBefore, tellFailure } = useUnheardTries<NewSpecification>()
  const register = async (row: CompleteRow) => {
    const line = { salaryType: row.salaryType, date: row.date, count: countOf(row) }
    const readKnown = () =>
      getStateSalaryTypeSpecifications(getState())[row.date]?.map(({ id }) => id)
    let known: number[] | undefined
    const succeeded = await finish('register', async () => {
      // Only by what the day holds already can a line that is saved unheard be told later.
      if (!readKnown()) await runAction(ACTIONS.requestWeeks([weekKey(row.date)]))
      known = readKnown()
      if (!known) return false
      return runAction(
        ACTIONS.createSalaryTypeSpecification(
          line.salaryType,
          line.date,
          line.count,
          triesBefore(line),
          knownBefore(line),
        ),
      )
    })
    if (!succeeded) tellFailure(line, known)
  }
  const save = () => {
    if (isEditing) return update('update', countOf)
    const row = rows.find(isComplete)
    return row && register(row)
  }

  const isBlocked = sheet.isSaving || isApproved || isReadOnly
  const isValid = rows.some(
    row => isComplete(row) && (isEditing || row.hours > 0 || row.minutes > 0),
  )

  const select = (
    <SearchableSelect
      label={translate('SPECIFY_OVERTIME')}
      value={first?.salaryType}
      options={salaryTypes.values}
      keyExtractor={({ id }) => String(id)}
      labelExtractor={({ name }) => name}
      valueExtractor={({ id }) => id}
      fetching={salaryTypes.fetching}
      isReadOnly={rows.length === 1 && (isBlocked || isEditing)}
      disabled={rows.length > 1}
      onSelect={salaryType => change(0, { salaryType })}
    />
  )

  return (
    <BottomHalfModal
      labelKey={TEXT.SPECIFY_OVERTIME}
      {...sheet.modal}
      onSave={save}
      isSaveButtonDisabled={
        isBlocked || !isValid || (isEditing && !sheet.hasFailed && !rows.some(isChanged))
      }
      onDelete={isEditing ? () => void update('delete', () => 0) : undefined}
      isDeleteButtonDisabled={isBlocked}
    >
      <View style={styles.content}>
        {rows.length === 1 && <Text textKey={TEXT.OVERTIME_DESCRIPTION} style={styles.hint} />}
        {isApproved && (
          <Text textKey={TEXT.VALIDATION_APPROVED_PERIOD_CREATE} style={styles.message} />
        )}
        {rows.length === 1 && !currentDate && (
          <DateInput
            labelKey={TEXT.DATE}
            date={first?.date}
            readOnly={sheet.isSaving || isEditing}
            onChangeDate={date => change(0, { date })}
          />
        )}
        {select}
        {rows.map((row, index) => {
          const input = (
            <TimeInput
              key={row.id}
              hours={row.hours}
              minutes={row.minutes}
              hideLabel={rows.length > 1}
              editable={!isBlocked}
              onHoursChange={hours => change(index, { hours })}
              onMinutesChange={minutes => change(index, { minutes })}
            />
          )
          if (rows.length === 1) return input
          return (
            <View key={row.id} style={rowStyles.row}>
              <DateInput
                labelKey={TEXT.DATE}
                date={row.date}
                disabled
                onChangeDate={date => change(index, { date })}
                containerStyle={rowStyles.date}
              />
              {input}
            </View>
          )
        })}
      </View>
    </BottomHalfModal>
  )
}

const rowStyles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', columnGap: Base.spacing.sm },
  date: { flex: 1 },
})
