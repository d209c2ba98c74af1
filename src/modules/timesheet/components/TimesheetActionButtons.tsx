/*
 * Draws the floating button and its menu of up to three actions: logging hours, starting the time
 * clock and specifying overtime. The date, the company settings and the salary types in the store
 * decide which of them are offered, while the caller's callbacks decide what a press does. The
 * menu is reset through its ref, after a press on an item and also once a copy has ended without
 * failure.
 */
import { ICON_SIZE, PALETTE, scale, SPACING } from '@ldg/loomwright-shared'
import { useEffect, useRef } from 'react'
import { StyleSheet } from 'react-native'
import { ActionButton, type ActionButtonHandle } from '@/components/buttons/ActionButton'
import { usePrevious } from '@/components/hooks/usePrevious'
import { useToday } from '@/components/hooks/useToday'
import { Icon } from '@/components/media/Icon'
import { Base, Colors, type OldThemedColorSet } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'
import { useAppSelector } from '@/store/hooks'
import { calculateShadows } from '@/utils/shadows'
import { EVENT_COPY } from '../constants'
import type { DateKey } from '../store/records'
import { companySettingsSelector, loadingStateSelector } from '../store/timesheetSelectors'

type TimesheetActionButtonsProps = {
  /**
   * The day that is shown. It is compared with today to decide on the time clock.
   */
  date: DateKey
  onNewHourPress: () => void
  onStopWatchPress: () => void
  onNewWagePress: () => void
}

/** The generic button's own distance from the corner; here it stands closer. */
const OFFSET = 30

/** The floating menu of what can be registered. */
export function TimesheetActionButtons({
  date,
  onNewHourPress,
  onStopWatchPress,
  onNewWagePress,
}: TimesheetActionButtonsProps) {
  const translate = useTranslate()
  const colors = useOldThemedColors()
  const styles = BuildTimesheetActionButtonsStyles(colors)
  const { timeClock } = useAppSelector(companySettingsSelector)
  const hasSalaryTypes = useAppSelector(
    ({ timesheet }) => timesheet.salaryTypesWrapper.values.length > 0,
  )
  // The time clock is offered for today only, and only if the company settings have it turned on.
  const isToday = useToday() === date
  const menu = useRef<ActionButtonHandle>(null)

  const { event, failed } = useAppSelector(loadingStateSelector)
  const lastEvent = usePrevious(event)
  // Catches the moment at which a copy ends: no event is left, and the one before was EVENT_COPY.
  // After a failure the menu stays as it was.
  useEffect(() => {
    if (!event && lastEvent === EVENT_COPY && !failed) menu.current?.reset()
  }, [event, lastEvent, failed])

  // The filter takes out `false` and nothing else, so each condition has to be a real boolean; an
  // undefined one would get through to the destructuring below. The icons double as React keys and
  // must differ from each other.
  const actions = [
    {
      title: translate('LOG_HOUR'),
      icon: 'clock',
      label: translate('A11Y_LABEL_TIMESHEET_ACTION_BUTTON'),
      onPress: onNewHourPress,
    },
    isToday &&
      timeClock && {
        title: translate('STOPWATCH'),
        icon: 'timer-outline',
        label: translate('A11Y_LABEL_OPEN_TIME_CLOCK'),
        onPress: onStopWatchPress,
      },
    hasSalaryTypes && {
      title: translate('SPECIFY_OVERTIME'),
      icon: 'history',
      label: translate('A11Y_LABEL_OVERTIME'),
      onPress: onNewWagePress,
    },
  ].filter(action => action !== false)

  return (
    <ActionButton
      ref={menu}
      accessibilityLabel={translate('A11Y_LABEL_TIMESHEET_ACTION_BUTTON')}
      accessibilityHint="Double tap to open"
      buttonColor={colors.primary}
      bgColor={Colors.OLD_DEFAULT_COLORS.backdrop}
      size={scale(50)}
      autoInactive={false}
      shadowStyle={calculateShadows(2)}
      offsetX={OFFSET - SPACING.SM}
      offsetY={OFFSET - SPACING.LG}
    >
      {actions.map(({ title, icon, label, onPress }) => (
        <ActionButton.Item
          key={icon}
          title={title}
          accessibilityLabel={label}
          buttonColor={colors.primary}
          size={scale(60)}
          hideLabelShadow
          textContainerStyle={styles.labelBox}
          textStyle={styles.label}
          onPress={() => {
            // The menu is reset after the callback, so that it does not stand open behind whatever
            // the press has brought up.
            onPress()
            menu.current?.reset()
          }}
        >
          <Icon
            iconSet="MaterialCommunityIcons"
            name={icon}
            size={ICON_SIZE.SM}
            color={PALETTE.WHITE}
          />
        </ActionButton.Item>
      ))}
    </ActionButton>
  )
}

/**
 * Called on each render, because the label's colors follow the theme.
 */
export const BuildTimesheetActionButtonsStyles = ({ background, title }: OldThemedColorSet) =>
  StyleSheet.create({
    labelBox: {
      height: Base.spacing.lg,
      borderWidth: 0,
      borderRadius: 6,
      backgroundColor: background,
    },
    label: { fontSize: scale(12), color: title },
  })
