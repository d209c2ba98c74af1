import { FONT_WEIGHT, PALETTE } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Row } from '@/components/rows/Row'
import { Base, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { circle } from '@/design-system/circle'
import { useTranslate } from '@/i18n/useTranslate'
import { useAppSelector } from '@/store/hooks'
import { getFirstLetter } from '@/utils/texts'
import { selectMarksReadyForInvoicing } from '../store/projectSelectors'
import type { ProjectListItem } from '../store/records'

type ProjectListRowProps = {
  data: ProjectListItem
  handleSelectProject: (project: ProjectListItem) => void
}

export function ProjectListRow({ data: project, handleSelectProject }: ProjectListRowProps) {
  const translate = useTranslate()
  const { text, icon_background } = useOldThemedColors()
  const isMarking = useAppSelector(selectMarksReadyForInvoicing)
  const { name, displayName, customer } = project
  const mark = isMarking && project.isReadyForInvoicing ? translate('READY_TO_INVOICE') : undefined
  return (
    <Row
      aria-label={[displayName, customer?.name, mark].filter(Boolean).join(', ')}
      onPress={() => handleSelectProject(project)}
      style={styles.row}
    >
      <View style={[styles.badge, { backgroundColor: icon_background }]}>
        <Text style={[styles.letter, { color: text }]}>{getFirstLetter(name)}</Text>
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={2} style={[styles.name, { color: text }]}>
          {displayName}
        </Text>
        <Text numberOfLines={1} style={[styles.small, styles.customer, { color: text }]}>
          {customer?.name}
        </Text>
        {mark && <IsReadyForInvoicing text={mark} color={text} />}
      </View>
    </Row>
  )
}

const IsReadyForInvoicing = ({ text, color }: { text: string; color: string }) => (
  <View style={styles.mark}>
    <View style={styles.dot} />
    <Text style={[styles.small, { color }]}>{text}</Text>
  </View>
)

const BADGE = Mixins.scale(48)
const DOT = Mixins.scale(8)

const styles = StyleSheet.create({
  row: { padding: Base.spacing.sm, columnGap: Base.spacing.sm },
  badge: circle(BADGE),
  letter: { fontSize: Mixins.scale(28), fontWeight: FONT_WEIGHT.MEDIUM },
  texts: { flex: 1, rowGap: Base.spacing.xxs },
  name: { fontSize: Base.fonts.m },
  small: { fontSize: Mixins.scale(12), fontWeight: '300' },
  customer: { maxWidth: '80%' },
  mark: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    columnGap: Base.spacing.xxs,
  },
  dot: { width: DOT, height: DOT, borderRadius: DOT / 2, backgroundColor: PALETTE.GREEN_80 },
})
