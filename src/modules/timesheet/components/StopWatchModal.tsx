/*
 * Lets the user pick a project, an activity and, where it is offered, a lunch break, and starts
 * the time clock with them. Picks are kept as partial choices, and fillStopWatchForm works out the
 * full form from them and the entry context on each render, so data that arrives in the store can
 * still change what is shown. A press on start freezes that form, and sheet.save then runs a start
 * or a restart. If the action fails, the frozen copy is dropped and the form follows the store
 * again.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { SaveLabel } from '@/components/buttons/SaveLabel'
import { Text } from '@/components/layout/Text'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { type FormProps, formSheet } from '@/components/modals/formSheet'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { trackClick } from '@/utils/analytics'
import { getDisplayDate } from '@/utils/dates'
import { isValidNumber } from '@/utils/validators'
import { getProjectAndActivityColorId } from '../pairs'
import { ACTIONS } from '../store/actions'
import type { DateKey } from '../store/records'
import { getRunningStopWatch } from '../store/timesheetSelectors'
import { type EntryChoices, fillStopWatchForm } from './entryForm'
import { LunchBreakSection } from './LunchBreakSection'
import { buildModalStyles } from './modalStyles'
import { ProjectAndActivitySection } from './ProjectAndActivitySection'
import { selectIsApproved } from './selectIsApproved'
import { useEntryContext } from './useEntryForm'
import { usePeriodsOf } from './usePeriodsOf'

type StopWatchModalProps = { currentDate: DateKey; isVisible: boolean; onClose: () => void }

/** Starts the time clock. One that runs already is stopped first. */
export const StopWatchModal = formSheet(StopWatchForm)

function StopWatchForm({ sheet, currentDate }: FormProps<StopWatchModalProps>) {
  const dispatch = useAppDispatch()
  const styles = buildModalStyles(useOldThemedColors())
  const employeeId = useAppSelector(getEmployeeId)
  const running = useAppSelector(getRunningStopWatch)
  const isApproved = useAppSelector(selectIsApproved(currentDate))
  usePeriodsOf(currentDate)

  // Holds only what was picked by hand. An empty object leaves the whole form to what is derived.
  const [choices, setChoices] = useState<EntryChoices>({})
  // The context takes the chosen project and not the derived one, which comes out of the form and
  // so is not known until the context exists.
  const context = useEntryContext({ project: choices.project }, currentDate)
  const following = fillStopWatchForm(choices, context)
  // From the press on, the form stands still: what it follows changes with the start itself.
  const [sent, setSent] = useState<typeof following>()
  const form = sent ?? following
  const { project, activity } = form
  // Project and activity are stored along with every pick, so a pair that was merely derived stays
  // put once a color or lunch break is set for it. `part` is spread last and wins over the
  // activity shown. `offered` remembers the list the pick was made from.
  const choose = (part: EntryChoices) =>
    setChoices(current => ({ ...current, project, activity, offered: context.activities, ...part }))

  const start = async () => {
    trackClick({ label: 'stopwatch', action: 'start' })
    if (!activity) return
    const payload = {
      projectId: project.id,
      activityId: activity.id,
      date: currentDate,
      lunchBreakDuration: form.lunchBreak,
    }
    // Must come before the action: it makes `isBusy` true, which blocks further picks and a second
    // start.
    setSent(form)
    // The running clock is named by its own id and date, since it may belong to another day than
    // `currentDate`.
    const isStarted = await sheet.save(() =>
      runAction(
        running
          ? ACTIONS.restartStopWatch({ id: running.id, date: running.date }, payload)
          : ACTIONS.startStopWatch(payload),
      ),
    )
    // Only a failure thaws the form. After a success it stays frozen, or the restart hint would
    // show up for the clock just started.
    if (!isStarted) setSent(undefined)
  }

  const isBusy = sent !== undefined
  const isBlocked = isBusy || isApproved
  return (
    <BottomHalfModal
      labelKey={TEXT.STOPWATCH}
      {...sheet.modal}
      onModalShow={() => {
        // Activities are asked for by project, so this uses the one the form holds when the sheet
        // appears; a later change of project sends its own request.
        dispatch(ACTIONS.requestProjects(currentDate, true))
        dispatch(ACTIONS.requestActivities(project.id, currentDate))
      }}
      onSave={start}
      isSaveButtonDisabled={isBlocked || !activity || form.isLunchLogged}
      saveComponent={<SaveLabel textKey={TEXT.START} icon="play-circle" />}
    >
      <View style={styles.content}>
        {isApproved && (
          <Text textKey={TEXT.VALIDATION_APPROVED_PERIOD_CREATE} style={styles.message} />
        )}
        {form.isLunchLogged && !isBusy && (
          <Text
            textKey={TEXT.VALIDATION_LUNCH_ALREADY_LOGGED_FOR_ENTRY}
            params={{ activity: activity?.name ?? '', date: getDisplayDate(currentDate) }}
            style={styles.message}
          />
        )}
        {running && !isBusy && <Text textKey={TEXT.RESTART_STOP_WATCH} style={styles.hint} />}
        <ProjectAndActivitySection
          project={project}
          activity={activity}
          date={currentDate}
          selectedColor={form.color}
          isDisabled={isBlocked}
          isColorDisabled={isBlocked || !activity}
          onProjectSelect={(chosen = context.internalActivity) => {
            // Choosing the same project again must not clear the activity and color. A call
            // without a project means the internal activity, through the default.
            if (chosen.id === project.id) return
            setChoices({ ...choices, project: chosen, activity: undefined, color: undefined })
            dispatch(ACTIONS.requestActivities(chosen.id, currentDate))
          }}
          onActivitySelect={chosen => choose({ activity: chosen, color: undefined })}
          onColorSelect={color => {
            // The color is stored at once for this pair and employee, without waiting for the
            // start. It needs an activity to belong to.
            choose({ color })
            const pair = getProjectAndActivityColorId(project.id, activity?.id)
            if (activity) dispatch(ACTIONS.setActivityColor(pair, employeeId, color))
          }}
        />
        {form.isLunchOffered && (
          <LunchBreakSection
            isLunchBreakChecked={form.isLunchBreakChecked}
            lunchBreakDuration={form.lunchBreakDuration}
            entryLogged={form.logged}
            onCheckDeductLunchBreak={() =>
              choose({ isLunchBreakChecked: !form.isLunchBreakChecked })
            }
            onChangeLunchBreakDuration={lunchBreakDuration => {
              // An empty text passes so that the field can be cleared; other input that is no
              // valid number leaves the last value standing.
              if (!lunchBreakDuration || isValidNumber(lunchBreakDuration).isValid)
                choose({ lunchBreakDuration })
            }}
          />
        )}
      </View>
    </BottomHalfModal>
  )
}
