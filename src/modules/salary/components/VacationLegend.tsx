import { PALETTE, scale, useThemedColors } from '@ldg/loomwright-shared'
import { View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { circle } from '@/design-system/circle'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { legendStyles } from '@/modules/home/widgets/widgetStyles'
import { selecthasModuleHolydayPlan } from '@/modules/session/store/permissionsReducer'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { numberAsLocalizedString } from '@/utils/numbers'

type LegendProps = {
  usedVacationDays?: number
  plannedVacationDays?: number
  remainingVacationBalance?: number
}

/** What the parts of the ring stand for, in whole days. */
export function Legend({
  usedVacationDays,
  plannedVacationDays,
  remainingVacationBalance,
}: LegendProps) {
  const { primary, surface } = useThemedColors()
  const hasPlan = useAppSelector(selecthasModuleHolydayPlan)
  return (
    <View style={legendStyles(useThemedColors()).legend}>
      <Entry
        fill={primary}
        stroke={primary}
        days={usedVacationDays}
        names={hasPlan ? ['STATE_APPROVED', 'USED'] : ['USED']}
      />
      {hasPlan && (
        <Entry fill={surface} stroke={primary} days={plannedVacationDays} names={['REQUESTED']} />
      )}
      <Entry
        fill={PALETTE.GREY_20}
        stroke={PALETTE.GREY_20}
        days={remainingVacationBalance}
        names={['REMAINING']}
      />
    </View>
  )
}

type EntryProps = { fill: string; stroke: string; days?: number; names: TextKey[] }

function Entry({ fill, stroke, days, names }: EntryProps) {
  const translate = useTranslate()
  const styles = legendStyles(useThemedColors())
  const language = useAppSelector(getLanguage)
  const number = days === undefined ? '–' : numberAsLocalizedString(Math.floor(days), language)
  return (
    <View style={styles.row}>
      <InfoCircle size={scale(10)} fill={fill} stroke={stroke} />
      <Text style={styles.text}>
        {`${number} ${names.map(name => translate(name).toLowerCase()).join('/')}`}
      </Text>
    </View>
  )
}

type InfoCircleProps = { size: number; fill: string; stroke: string }

/** Looks like the part of the ring that it stands for. */
export const InfoCircle = ({ size, fill, stroke }: InfoCircleProps) => (
  <View style={{ ...circle(size), borderWidth: 2, backgroundColor: fill, borderColor: stroke }} />
)
