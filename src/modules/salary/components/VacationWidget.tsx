import { PALETTE, useThemedColors } from '@ldg/loomwright-shared'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Text } from '@/components/layout/Text'
import { useTranslate } from '@/i18n/useTranslate'
import { BaseWidget } from '@/modules/home/widgets/BaseWidget'
import { WidgetPie } from '@/modules/home/widgets/WidgetPie'
import { widgetPieStyles } from '@/modules/home/widgets/widgetStyles'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { selecthasModuleHolydayPlan } from '@/modules/session/store/permissionsReducer'
import { useAppSelector } from '@/store/hooks'
import { useVacationData } from './useVacationData'
import { Legend } from './VacationLegend'
import { VacationRing } from './VacationRing'

type VacationWidgetProps = { style?: StyleProp<ViewStyle>; onPress?: () => void }

const sum = (...figures: (number | undefined)[]) =>
  figures.some(figure => figure === undefined)
    ? undefined
    : figures.reduce<number>((total, figure = 0) => total + figure, 0)

/** How many days of vacation the employee has had this year, has asked for, and has left. */
export function VacationWidget({ style, onPress }: VacationWidgetProps) {
  const translate = useTranslate()
  const hasPlan = useAppSelector(selecthasModuleHolydayPlan)
  const isLight = useAppSelector(themeSelector) === 'light'
  const styles = widgetPieStyles(useThemedColors(), hasPlan)
  const vacation = useVacationData()
  const planned = vacation.plannedVacationDays
  const remaining = vacation.remainingVacationBalance
  const used = sum(vacation.approvedVacationDays, vacation.unplannedUsedDays)
  const total = sum(used, planned, remaining)
  const isUntouched = !vacation.approvedVacationDays && !vacation.unplannedUsedDays && !planned

  return (
    <BaseWidget size="large" title="VACATION_DAYS" onPress={onPress} style={style}>
      <Legend
        usedVacationDays={used}
        plannedVacationDays={planned}
        remainingVacationBalance={remaining}
      />
      <View style={styles.RightContainer}>
        <WidgetPie
          color={isLight ? PALETTE.BLUE_10 : PALETTE.BACKDROP_DARK}
          ring={
            <VacationRing
              used={total === undefined ? 0 : (used ?? 0)}
              planned={total === undefined ? 0 : (planned ?? 0)}
              remaining={remaining ?? 1}
              restColor={isUntouched ? (isLight ? PALETTE.BLUE_05 : PALETTE.DETAIL) : undefined}
            />
          }
        >
          <Text style={styles.primaryLabel}>{total === undefined ? '–' : total.toFixed(0)}</Text>
          <Text style={styles.secondaryLabel}>{translate('TOTAL').toLowerCase()}</Text>
        </WidgetPie>
      </View>
    </BaseWidget>
  )
}
