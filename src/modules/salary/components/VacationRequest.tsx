import {
  FONT_SIZE,
  FONT_WEIGHT,
  Icon,
  PALETTE,
  scale,
  SPACING,
  useThemedColors,
} from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { circle } from '@/design-system/circle'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { useAppSelector } from '@/store/hooks'
import { getDisplayDate } from '@/utils/dates'

type VacationRequestProps = {
  startDate: string
  endDate: string
  /** Approved: it can't be changed here any more. */
  status: boolean
  vacationDays: number
  onPress: () => void
}

/** One request for vacation: how long, from when to when, and whether it is approved. */
export function VacationRequest({
  startDate,
  endDate,
  status,
  vacationDays,
  onPress,
}: VacationRequestProps) {
  const translate = useTranslate()
  const { surface, title, text, subtext, detail } = useThemedColors()
  const isLight = useAppSelector(themeSelector) === 'light'
  const days = translate(vacationDays > 1 ? 'DAYS' : 'DAY')
  return (
    <Touchable
      disabled={status}
      onPress={onPress}
      style={[styles.card, { backgroundColor: surface }]}
    >
      <View style={styles.row}>
        <View style={styles.badge}>
          <Icon iconType="BeachAccessIcon" fill={PALETTE.GREY_100} />
        </View>
        <View style={styles.texts}>
          <Text style={[styles.title, { color: title }]}>
            {`${translate('REQUEST_FOR')} ${vacationDays} ${days}`}
          </Text>
          <View style={styles.row}>
            <View
              style={[
                styles.dot,
                { backgroundColor: status ? PALETTE.GREEN_100 : PALETTE.YELLOW_100 },
              ]}
            />
            <Text
              textKey={status ? TEXT.STATE_APPROVED_SINGLE : TEXT.AWAITING_APPROVAL}
              style={[styles.small, { color: subtext }]}
            />
          </View>
        </View>
      </View>
      <View style={[styles.line, { backgroundColor: detail }]} />
      <View style={[styles.row, styles.dates]}>
        <Text style={[styles.date, { color: text }]}>
          {`${translate('FROM')} ${getDisplayDate(startDate)}`}
        </Text>
        <Icon iconType="ArrowRightIcon" fill={isLight ? PALETTE.GRAY_71 : PALETTE.GREY_60} />
        <Text style={[styles.date, { color: text }]}>
          {`${translate('TO')} ${getDisplayDate(endDate)}`}
        </Text>
      </View>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  card: {
    minHeight: scale(128),
    padding: SPACING.MD,
    justifyContent: 'space-between',
    borderRadius: scale(8),
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  badge: {
    ...circle(scale(40)),
    backgroundColor: PALETTE.SOFT_TURQOISE,
  },
  texts: { flex: 1, marginLeft: SPACING.SM },
  title: { fontSize: FONT_SIZE.MD, fontWeight: FONT_WEIGHT.MEDIUM },
  dot: { width: scale(10), height: scale(10), marginRight: SPACING.XS, borderRadius: scale(5) },
  small: { fontSize: FONT_SIZE.XXS },
  line: { height: scale(1), marginVertical: SPACING.SM },
  dates: { flexWrap: 'wrap', justifyContent: 'space-between' },
  date: { fontSize: FONT_SIZE.XS },
})
