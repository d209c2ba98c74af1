import { StyleSheet, View } from 'react-native'
import { useTranslate } from '@/i18n/useTranslate'
import { Text } from '../layout/Text'
import { Icon } from '../media/Icon'
import { Base } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'
import { Row } from './Row'
import { SwipeRow } from './SwipeRow'

type LineRowProps = {
  name: string
  /** What the delete button says, where the name alone tells the row from no other. */
  fullName?: string
  /** At the right edge. */
  value?: string
  /** The second line. */
  detail: string
  /** Shows a lock. */
  isLocked?: boolean
  isDisabled?: boolean
  onPress: () => void
  /** Lets the row be swiped open, to delete what it shows. */
  onDelete?: () => void
}

/** One of the small records that a screen lists in its sections: an order line, some hours. */
export function LineRow({
  name,
  fullName = name,
  value,
  detail,
  isLocked = false,
  isDisabled = false,
  onPress,
  onDelete,
}: LineRowProps) {
  const translate = useTranslate()
  const { text: color, icon } = useOldThemedColors()
  const row = (
    <Row onPress={onPress} disabled={isDisabled} style={styles.row}>
      <View style={styles.first}>
        <Text numberOfLines={1} style={[styles.name, { color }]}>
          {name}
        </Text>
        {isLocked && (
          <Icon iconSet="MaterialIcons" name="lock" size={Base.sizes.icon_small} color={icon} />
        )}
        {value && <Text style={[styles.value, { color }]}>{value}</Text>}
      </View>
      <Text style={[styles.detail, { color }]}>{detail}</Text>
    </Row>
  )
  if (!onDelete) return row
  const label = `${translate('BUTTON_DELETE')}, ${fullName}`
  return (
    // As wide as the row, which hides the button behind it.
    <View style={styles.swipe}>
      <SwipeRow
        isDisabled={isDisabled}
        actions={[{ label, icon: 'DeleteIcon', onPress: onDelete }]}
      >
        {row}
      </SwipeRow>
    </View>
  )
}

const styles = StyleSheet.create({
  swipe: { marginHorizontal: Base.spacing.md },
  row: {
    flexDirection: 'column',
    alignItems: 'stretch',
    rowGap: Base.spacing.xxs,
    padding: Base.spacing.sm,
  },
  first: { flexDirection: 'row', alignItems: 'center', columnGap: Base.spacing.xs },
  name: { flex: 1, fontSize: Base.fonts.s, fontWeight: '500' },
  value: { fontSize: Base.fonts.s },
  // The font would make some of the x between two numbers a ×.
  detail: { fontSize: Base.fonts.xs, fontVariant: ['no-contextual'] },
})
