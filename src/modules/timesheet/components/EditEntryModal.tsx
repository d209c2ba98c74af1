import { SegmentedButton } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { View } from 'react-native'
import { useToday } from '@/components/hooks/useToday'
import { CommentField } from '@/components/inputs/CommentField'
import { DateInput } from '@/components/inputs/DateInput'
import { Text } from '@/components/layout/Text'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { type FormProps, formSheet } from '@/components/modals/formSheet'
import { LdgAlert } from '@/components/modals/LdgAlert'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { selectIsReadOnly } from '@/modules/session/store/permissionsReducer'
import { useAppSelector } from '@/store/hooks'
import { getDisplayDate } from '@/utils/dates'
import type { DateKey } from '../store/records'
import { companySettingsSelector } from '../store/timesheetSelectors'
import type { EditedItem } from './entryForm'
import { LunchBreakSection } from './LunchBreakSection'
import { buildModalStyles } from './modalStyles'
import { OvernightNote } from './OvernightNote'
import { ProjectAndActivitySection } from './ProjectAndActivitySection'
import { selectIsApproved } from './selectIsApproved'
import { TimeField } from './TimeField'
import { TimeInput } from './TimeInput'
import { useEntryForm } from './useEntryForm'
import { usePeriodsOf } from './usePeriodsOf'

export type { EditedItem }

type EditEntryModalProps = {
  isVisible: boolean
  /** Nothing for a new entry. */
  editing?: EditedItem
  /** The day of the entry. Without it the form asks for the day. */
  currentDate?: DateKey
  /** Opened from a project, whose item is edited: the project can't be changed. */
  isFromProjectModule?: boolean
  onClose: () => void
}

/** The form in which hours are logged, changed and deleted. */
export const EditEntryModal = formSheet(EntryForm)

function EntryForm({
  sheet,
  editing,
  currentDate,
  isFromProjectModule = false,
}: FormProps<EditEntryModalProps>) {
  const translate = useTranslate()
  const colors = useOldThemedColors()
  const styles = buildModalStyles(colors)
  const [isAskingToDelete, setAskingToDelete] = useState(false)

  const entry = useEntryForm({ editing, currentDate, isFromProjectModule, sheet })
  const { form, date, isStartingClock } = entry
  const { activity } = form
  usePeriodsOf(date, !isFromProjectModule)
  const isApproved = useAppSelector(selectIsApproved(date))
  const isReadOnly = useAppSelector(selectIsReadOnly)
  const { timeClock } = useAppSelector(companySettingsSelector)
  const isToday = useToday() === currentDate

  const isBusy = sheet.isSaving || isStartingClock
  const isBlocked = isBusy || isApproved || isReadOnly
  const isLunchInTheWay = !form.isSaved && form.isLunchLogged
  const canStartStopWatch = isToday && form.isSaved && timeClock && !isFromProjectModule

  return (
    <>
      <BottomHalfModal
        labelKey={TEXT.A11Y_LABEL_TIMESHEET_ACTION_BUTTON}
        {...sheet.modal}
        onModalShow={entry.readLists}
        onSave={entry.save}
        isSaveButtonDisabled={
          isBlocked ||
          !form.isValid ||
          !(form.isChanged || form.isColorChanged) ||
          isLunchInTheWay ||
          editing?.locked
        }
        onDelete={form.isSaved ? () => setAskingToDelete(true) : undefined}
        isDeleteButtonDisabled={isBlocked}
        onSecondaryAction={canStartStopWatch ? () => void entry.startStopWatch() : undefined}
        secondaryActionAccessibilityLabel={translate('A11Y_LABEL_OPEN_TIME_CLOCK')}
        isSecondaryActionLoading={isStartingClock}
        isSecondaryActionDisabled={
          isBlocked || form.isCommentChanged || (form.isLunchBreakChecked && form.isLunchLogged)
        }
      >
        <View style={styles.content}>
          {isApproved && (
            <Text
              textKey={
                form.isSaved
                  ? TEXT.VALIDATION_APPROVED_PERIOD_UPDATE
                  : TEXT.VALIDATION_APPROVED_PERIOD_CREATE
              }
              style={styles.message}
            />
          )}
          {isLunchInTheWay && (
            <Text
              textKey={TEXT.VALIDATION_LUNCH_ALREADY_LOGGED_FOR_ENTRY}
              params={{ activity: activity?.name ?? '', date: getDisplayDate(date) }}
              style={styles.message}
            />
          )}
          {!currentDate && (
            <DateInput
              labelKey={TEXT.DATE}
              date={date}
              disabled={isBusy}
              onChangeDate={entry.chooseDate}
            />
          )}
          <ProjectAndActivitySection
            project={form.project}
            activity={activity}
            date={date}
            selectedColor={form.color}
            isDisabled={isBlocked}
            isColorDisabled={isBlocked || !activity}
            hideProject={isFromProjectModule}
            hideColor={isFromProjectModule}
            onProjectSelect={entry.chooseProject}
            onActivitySelect={entry.chooseActivity}
            onColorSelect={color => entry.choose({ color })}
          />
          {form.isModeOpen && (
            <SegmentedButton
              options={[
                { label: translate('TIME'), value: true },
                { label: translate('HOURS_AND_MINUTES'), value: false },
              ]}
              selectedValue={form.isTimeMode}
              disabled={isBlocked}
              onValueChange={entry.chooseMode}
            />
          )}
          {form.isTimeMode ? (
            <View style={styles.times}>
              <TimeField
                testID="timeStart"
                label={translate('FROM')}
                time={form.timeStart}
                disabled={isBlocked}
                onChange={entry.chooseStart}
              />
              <View style={styles.timeDivider} />
              <TimeField
                testID="timeStop"
                label={translate('TO')}
                time={form.timeStop}
                disabled={isBlocked}
                onChange={entry.chooseStop}
              />
            </View>
          ) : (
            <TimeInput
              hours={form.hours}
              minutes={form.minutes}
              editable={!isBlocked}
              useSuggestions
              onHoursChange={hours => entry.chooseHours({ hours })}
              onMinutesChange={minutes => entry.chooseHours({ minutes })}
              onSuggestionPress={entry.chooseDuration}
            />
          )}
          {form.isOvernight && <OvernightNote />}
          {form.isLunchOffered && (
            <LunchBreakSection
              isLunchBreakChecked={form.isLunchBreakChecked}
              lunchBreakDuration={form.lunchBreakDuration}
              entryLogged={form.logged}
              editing={editing}
              onCheckDeductLunchBreak={entry.toggleLunchBreak}
              onChangeLunchBreakDuration={entry.changeLunchBreak}
            />
          )}
          <CommentField
            comment={form.comment}
            isEditable={!isBlocked}
            onChangeComment={entry.write}
            onCommentFocus={entry.beginComment}
            style={styles.comment}
          />
        </View>
      </BottomHalfModal>
      <LdgAlert
        isVisible={isAskingToDelete}
        title={translate('WARNING')}
        subtitle={translate('WARNING_CONFIRM_DELETE_HOURS')}
        isTextInputVisible={false}
        primaryButtonText={translate('BUTTON_YES')}
        primaryAction={async () => {
          await entry.remove()
          setAskingToDelete(false)
        }}
        secondaryAction={() => setAskingToDelete(false)}
      />
    </>
  )
}
