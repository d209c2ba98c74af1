import { Icon, type IconKey, PALETTE, SPACING } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { InformationBoxes, type ValidationLevel } from '@/components/layout/InformationBoxes'
import { Text } from '@/components/layout/Text'

type ReportNoticeProps = {
  level: ValidationLevel
  icon: IconKey
  iconSize?: 'SM' | 'MD'
  lines: string[]
}

/** What is to be known of a report or of one of its lines. The box stays light in the dark. */
export const ReportNotice = ({ level, icon, iconSize, lines }: ReportNoticeProps) => (
  <InformationBoxes
    level={level}
    icon={<Icon iconType={icon} size={iconSize} fill={PALETTE.GREY_100} style={styles.icon} />}
    style={styles.box}
  >
    {lines.map(line => (
      <Text key={line} style={styles.text}>
        {line}
      </Text>
    ))}
  </InformationBoxes>
)

const styles = StyleSheet.create({
  box: { alignItems: 'center', marginHorizontal: 0 },
  icon: { marginHorizontal: SPACING.SM },
  text: { color: PALETTE.GREY_100 },
})
