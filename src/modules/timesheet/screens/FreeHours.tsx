import { type ReactNode, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Motion } from '@/components/layout/Motion'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { selectIsReadOnly } from '@/modules/session/store/permissionsReducer'
import { useAppSelector } from '@/store/hooks'
import dayjs from '@/utils/dayjs'
import { HOUR_HEIGHT_COMPACT } from '../gridSizes'
import type { DateKey } from '../store/records'

/** One hour of a grid that the user has tapped. */
export type HourSlotDraft = { timeStart: string; timeStop: string; date: DateKey }

function hourSlot(date: DateKey, hour: number): HourSlotDraft {
  const day = dayjs(date)
  // On the day on which summer time begins, an hour is missing: the next one takes its place.
  const start = day.hour(hour)
  return { date, timeStart: start.format(), timeStop: day.hour(start.hour() + 1).format() }
}

type FreeHoursProps = {
  date: DateKey
  onHourPress: (draft: HourSlotDraft) => void
  style?: StyleProp<ViewStyle>
  /** Where the mark of a tapped hour stands, and how wide it is. */
  markStyle: StyleProp<ViewStyle>
  children: ReactNode
}

/** A day of an hour grid. Between its blocks every hour can be tapped, by those who may log hours. */
export function FreeHours({ date, onHourPress, style, markStyle, children }: FreeHoursProps) {
  const { timesheet } = useOldThemedColors()
  const isReadOnly = useAppSelector(selectIsReadOnly)
  const [hour, setHour] = useState<number>()

  return (
    <View
      style={style}
      onStartShouldSetResponder={() => !isReadOnly}
      onResponderRelease={({ nativeEvent }) => {
        const tapped = Math.floor(nativeEvent.locationY / HOUR_HEIGHT_COMPACT)
        // There is some room below the last hour.
        if (hour === undefined && tapped >= 0 && tapped < 24) setHour(tapped)
      }}
    >
      {hour !== undefined && (
        <View
          pointerEvents="none"
          style={[styles.mark, markStyle, { top: hour * HOUR_HEIGHT_COMPACT }]}
        >
          <Motion
            kind="flipInX"
            onEnd={() => {
              setHour(undefined)
              onHourPress(hourSlot(date, hour))
            }}
            style={[styles.frame, { borderColor: timesheet.primary }]}
          />
        </View>
      )}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  mark: { position: 'absolute', height: HOUR_HEIGHT_COMPACT },
  frame: { flex: 1, borderWidth: 2, borderRadius: 5 },
})
