import { useRef, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useToday } from '@/components/hooks/useToday'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { Calendar, type CalendarHandle } from '../components/Calendar'
import type { EditedItem } from '../components/EditEntryModal'
import { Pager } from '../components/Pager'
import { dateKey, daysAfter, weekKey } from '../dateKeys'
import { ACTIONS } from '../store/actions'
import type { DateKey, SalaryTypeSpecification, ShownEntry } from '../store/records'
import { isPlantActivatedSelector, selectSelectedDate } from '../store/timesheetSelectors'
import { Day } from './day/Day'
import { EntryActions, type EntryActionsHandle } from './entryMenu/EntryActions'
import { GridHint } from './GridHint'
import { PlantNotification } from './PlantNotification'
import { type OpenForm, RegistrationForms } from './RegistrationForms'
import { useLeaveHours } from './useLeaveView'
import { useLoading } from './useLoading'

/** One day after the other, under a strip of weeks. */
export function DayView() {
  const dispatch = useAppDispatch()
  const { width } = useWindowDimensions()
  const { timesheet } = useOldThemedColors()
  const today = useToday()
  const selectedDate = useAppSelector(selectSelectedDate)
  const isPlantActivated = useAppSelector(isPlantActivatedSelector)
  const hasPlantGrown = useAppSelector(({ plant }) => plant.displayPlantNotification)
  const [form, setForm] = useState<OpenForm>()
  const strip = useRef<CalendarHandle>(null)
  const entryActions = useRef<EntryActionsHandle>(null)
  const isLoading = useLoading(weekKey(selectedDate))
  const leave = useLeaveHours()
  const select = (date: DateKey) => dispatch(ACTIONS.updateCalendarInfo({ date }))
  // Made here, once: the pages are drawn anew when these change.
  const editEntry = (editing: EditedItem) => setForm({ kind: 'entry', editing })
  const openMenu = (entry: ShownEntry) => entryActions.current?.open(entry)
  const editOvertime = (specification: SalaryTypeSpecification) =>
    setForm({ kind: 'overtime', editing: [specification] })

  return (
    <View style={[styles.screen, { backgroundColor: timesheet.background }]}>
      <Calendar
        ref={strip}
        selectedDate={selectedDate}
        onDateChange={select}
        onNavMenuPress={leave}
        onScrollResetPress={() => {
          strip.current?.resetScroll()
          select(dateKey())
        }}
      />
      {isPlantActivated && hasPlantGrown && form?.kind !== 'entry' && <PlantNotification />}
      <Pager
        page={selectedDate}
        shift={daysAfter}
        width={width}
        onPageChange={select}
        renderPage={date => (
          <Day
            date={date}
            isLoading={isLoading}
            onEntryPress={editEntry}
            onEntryLongPress={openMenu}
            onOvertimeEntryPress={editOvertime}
          />
        )}
      />
      <GridHint />
      <EntryActions ref={entryActions} onCopy={select} />
      <RegistrationForms open={form} onOpenChange={setForm} date={selectedDate} today={today} />
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1 } })
