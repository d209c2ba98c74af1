import { Icon, type IconKey, PALETTE, SPACING } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { InformationBoxes } from '@/components/layout/InformationBoxes'
import { Text } from '@/components/layout/Text'
import { TEXT, type TextKey } from '@/i18n/texts'
import {
  STATE_APPROVED,
  STATE_COMPLETED,
  STATE_DELIVERED,
  type TravelExpenseState,
} from '../store/records'

type Look = { level: 'warning' | 'success'; icon: IconKey; text: TextKey }

const LOOKS: Partial<Record<TravelExpenseState, Look>> = {
  [STATE_DELIVERED]: {
    level: 'warning',
    icon: 'MoreTime',
    text: 'DELIVERED_AND_AWAITING_APPROVAL',
  },
  [STATE_APPROVED]: { level: 'success', icon: 'CheckCircleIcon', text: 'STATE_APPROVED_SINGLE' },
  [STATE_COMPLETED]: { level: 'success', icon: 'CheckCircleIcon', text: 'STATE_SINGLE_COMPLETED' },
}

/** How far a report has come once it is sent; nothing before. */
export function StatusBox({ travelExpenseStatus }: { travelExpenseStatus: TravelExpenseState }) {
  const look = LOOKS[travelExpenseStatus]
  if (!look) return null
  return (
    <InformationBoxes
      level={look.level}
      icon={<Icon iconType={look.icon} fill={PALETTE.GREY_100} style={styles.icon} />}
      style={styles.box}
    >
      <Text textKey={TEXT[look.text]} style={styles.text} />
    </InformationBoxes>
  )
}

const styles = StyleSheet.create({
  box: { marginHorizontal: 0, alignItems: 'center' },
  icon: { marginHorizontal: SPACING.SM },
  text: { color: PALETTE.GREY_100 },
})
