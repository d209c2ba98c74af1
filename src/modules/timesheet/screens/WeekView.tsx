import { Header } from '@ldg/loomwright-shared'
import { type NavigationProp, useNavigation, useRoute } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { useToday } from '@/components/hooks/useToday'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'
import type { TimesheetRoutes } from '@/navigation/routes'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import type { EditedItem } from '../components/EditEntryModal'
import { Pager } from '../components/Pager'
import { weekKey, weeksAfter } from '../dateKeys'
import { ACTIONS } from '../store/actions'
import type { DateKey, SalaryTypeSpecification, ShownEntry } from '../store/records'
import { isPlantActivatedSelector } from '../store/timesheetSelectors'
import { EntryActions, type EntryActionsHandle } from './entryMenu/EntryActions'
import { GridHint } from './GridHint'
import { PlantNotification } from './PlantNotification'
import { type OpenForm, RegistrationForms } from './RegistrationForms'
import { useLeaveHours } from './useLeaveView'
import { useLoading } from './useLoading'
import { usePeriodInView } from './usePeriodInView'
import { TotalHours } from './week/TotalHours'
import { Week } from './week/Week'

/** One week after the other. */
export function WeekView() {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const navigation = useNavigation<NavigationProp<TimesheetRoutes>>()
  const { params } = useRoute()
  const { width } = useWindowDimensions()
  const { timesheet } = useOldThemedColors()
  const isPlantActivated = useAppSelector(isPlantActivatedSelector)
  const hasPlantGrown = useAppSelector(({ plant }) => plant.displayPlantNotification)
  const [form, setForm] = useState<OpenForm>()
  const entryActions = useRef<EntryActionsHandle>(null)
  const today = useToday()
  const [week, setWeek] = usePeriodInView(weekKey(today))
  const isLoading = useLoading(week)
  const leave = useLeaveHours()
  // Made here, once: the pages are drawn anew when these change.
  const openDay = (date: DateKey) => {
    dispatch(ACTIONS.updateCalendarInfo({ date }))
    navigation.reset({ index: 0, routes: [{ name: 'DayView', params }] })
  }
  const editEntry = (editing: EditedItem) => setForm({ kind: 'entry', editing })
  const openMenu = (entry: ShownEntry) => entryActions.current?.open(entry)
  const editOvertime = (editing: SalaryTypeSpecification[]) =>
    setForm({ kind: 'overtime', editing })
  const isLoggingNewHours = form?.kind === 'entry' && !form.editing

  return (
    <View style={[styles.screen, { backgroundColor: timesheet.background }]}>
      <Header
        titleComponent={<TotalHours currentWeekNumber={week} isLoading={isLoading} />}
        backgroundColor={timesheet.background}
        onLeftPress={leave}
        rightComponent={
          <Touchable
            accessibilityLabel={translate('TODAY')}
            hitSlop={Base.spacing.sm}
            onPress={() => setWeek(weekKey())}
          >
            <Icon
              iconSet="MaterialCommunityIcons"
              name="calendar-today"
              size={Base.sizes.icon}
              color={timesheet.primary}
            />
          </Touchable>
        }
      />
      {isPlantActivated && hasPlantGrown && !isLoggingNewHours && <PlantNotification />}
      <Pager
        page={week}
        shift={weeksAfter}
        width={width}
        onPageChange={setWeek}
        renderPage={key => (
          <Week
            value={key}
            isLoading={isLoading}
            onDateChange={openDay}
            onEntryPress={editEntry}
            onEntryLongPress={openMenu}
            onOvertimeEntryPress={editOvertime}
          />
        )}
      />
      <GridHint />
      <EntryActions ref={entryActions} onCopy={date => setWeek(weekKey(date))} />
      <RegistrationForms open={form} onOpenChange={setForm} today={today} />
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1 } })
