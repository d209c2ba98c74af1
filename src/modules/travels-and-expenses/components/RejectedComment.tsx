import { Icon, PALETTE, SPACING } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { InformationBoxes } from '@/components/layout/InformationBoxes'
import { Text } from '@/components/layout/Text'
import { useTranslate } from '@/i18n/useTranslate'
import type { TravelExpense } from '../store/records'

type RejectedCommentProps = Pick<TravelExpense, 'rejectedBy' | 'rejectedComment'>

/** Who has sent a report back, and why. */
export function RejectedComment({ rejectedBy, rejectedComment }: RejectedCommentProps) {
  const translate = useTranslate()
  if (!rejectedBy || !rejectedComment) return null
  return (
    <InformationBoxes
      level="error"
      icon={<Icon iconType="ErrorIcon" size="SM" fill={PALETTE.GREY_100} style={styles.icon} />}
      style={styles.box}
    >
      <Text style={styles.text}>
        {`${translate('REJECTED_BY')} ${rejectedBy.firstName} ${rejectedBy.lastName}`}
      </Text>
      <Text style={styles.text}>{rejectedComment}</Text>
    </InformationBoxes>
  )
}

const styles = StyleSheet.create({
  box: { marginHorizontal: 0 },
  icon: { marginHorizontal: SPACING.SM },
  text: { color: PALETTE.GREY_100 },
})
