import { FONT_WEIGHT, PALETTE } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { decorative } from '@/components/access/decorative'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base, Mixins, type OldThemedColorSet } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useActOnce } from '@/design-system/useActOnce'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { getState } from '@/store/handle'
import { useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { calculateShadows } from '@/utils/shadows'
import { EVENT_COPY } from '../../constants'
import { createWeekDays, weeksAfter } from '../../dateKeys'
import { GRID_LEFT_SIDE_WIDTH, shareOf } from '../../gridSizes'
import { ACTIONS } from '../../store/actions'
import type { WeekKey } from '../../store/records'
import {
  getStateTimesheetEntries,
  isUsingTimeGridSelector,
  loadingStateSelector,
  selectCanCopyLastWeek,
} from '../../store/timesheetSelectors'

function copyIntoWeek(week: WeekKey) {
  const entries = getStateTimesheetEntries(getState())
  const lastWeek = createWeekDays(weeksAfter(week, -1)).flatMap(date => entries[date] ?? [])
  // What is still being saved can't be copied yet.
  return runAction(ACTIONS.copyLastWeek(lastWeek.filter(({ id }) => id > 0)))
}

/** Offers to fill an empty week with what was done the week before. */
export function CopyLastWeek({ week }: { week: WeekKey }) {
  const translate = useTranslate()
  const isOffered = useAppSelector(selectCanCopyLastWeek(week))
  const isGrid = useAppSelector(isUsingTimeGridSelector)
  const isCopying = useAppSelector(state => loadingStateSelector(state).event === EVENT_COPY)
  const [isClosed, setClosed] = useState(false)
  const styles = buildStyles(useOldThemedColors(), isGrid)
  const copy = useActOnce(() => copyIntoWeek(week))
  if (!isOffered || isClosed) return null

  return (
    <View pointerEvents="box-none" style={styles.place}>
      <View style={styles.card}>
        <Text textKey={TEXT.TIMESHEET_EMPTY_STATE_TITLE} style={styles.title} />
        {isGrid && (
          <Touchable
            accessibilityLabel={translate('A11Y_LABEL_CLOSE')}
            hitSlop={Base.spacing.sm}
            onPress={() => setClosed(true)}
            style={styles.close}
          >
            <Icon
              iconSet="MaterialCommunityIcons"
              name="close"
              size={Base.sizes.icon}
              color={styles.text.color}
            />
          </Touchable>
        )}
        <Text
          textKey={isGrid ? TEXT.TIMESHEET_EMPTY_STATE_TEXT_GRID : TEXT.TIMESHEET_EMPTY_STATE_TEXT}
          style={styles.text}
        />
        <Text textKey={TEXT.TIMESHEET_EMPTY_STATE_TEXT_COPY} style={styles.text} />
        <Touchable
          accessibilityLabel={translate('COPY_LAST_WEEK')}
          aria-busy={isCopying}
          disabled={isCopying}
          onPress={() => void copy()}
          style={styles.button}
        >
          {isCopying ? (
            <ActivityIndicator {...decorative} size="small" color={PALETTE.WHITE} />
          ) : (
            <>
              <Icon
                iconSet="MaterialCommunityIcons"
                name="content-copy"
                size={Base.sizes.icon_small}
                color={PALETTE.WHITE}
              />
              <Text textKey={TEXT.COPY_LAST_WEEK} style={styles.buttonText} />
            </>
          )}
        </Touchable>
      </View>
    </View>
  )
}

const { spacing } = Base
const { scale } = Mixins
const BUTTON = scale(44)

const buildStyles = ({ surface, text, timesheet }: OldThemedColorSet, isGrid: boolean) =>
  StyleSheet.create({
    place: {
      ...StyleSheet.absoluteFill,
      // Clear of the hours at the grid's left.
      left: isGrid ? shareOf(GRID_LEFT_SIDE_WIDTH) : 0,
      alignItems: 'center',
      // In a list it stands where other weeks say that they are empty, above any hint.
      justifyContent: isGrid ? 'center' : 'flex-start',
      padding: isGrid ? spacing.md : scale(44),
      paddingHorizontal: spacing.md,
    },
    card: {
      maxWidth: scale(300),
      alignItems: 'center',
      rowGap: spacing.sm,
      padding: spacing.md,
      ...(isGrid && { borderRadius: 8, backgroundColor: surface, ...calculateShadows(4) }),
    },
    close: { position: 'absolute', top: spacing.sm, right: spacing.sm },
    title: {
      // Clear of the close button.
      marginHorizontal: spacing.xxl,
      fontSize: scale(18),
      fontWeight: FONT_WEIGHT.MEDIUM,
      textAlign: 'center',
      color: text,
    },
    text: { fontSize: scale(14), lineHeight: scale(20), textAlign: 'center', color: text },
    button: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      columnGap: spacing.xs,
      minWidth: scale(200),
      height: BUTTON,
      paddingHorizontal: spacing.lg,
      borderRadius: BUTTON / 2,
      backgroundColor: timesheet.primary,
    },
    buttonText: { fontSize: scale(14), fontWeight: FONT_WEIGHT.MEDIUM, color: PALETTE.WHITE },
  })
