import { PALETTE } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import type { RowProps } from '@/components/rows/Row'
import { RowWithCircle } from '@/components/rows/RowWithCircle'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { money } from '../money'
import type { Currency } from '../store/records'

type SaleRowProps = Pick<RowProps, 'onPress' | 'onLongPress'> & {
  /** The customer's. */
  name?: string
  amount: number
  currency?: Currency
  /** Such as "Order no. 12". */
  number: string
  /** The third line, a date. */
  date: string
  isOverdue?: boolean
  /** Stands at the left edge. */
  circle: ReactNode
  isSelected?: boolean
}

/** An order or an invoice in its list. */
export function SaleRow({
  name,
  amount: sum,
  currency,
  number,
  date,
  isOverdue = false,
  circle,
  isSelected = false,
  ...press
}: SaleRowProps) {
  const { text, icon, error } = useOldThemedColors()
  const color = isSelected ? PALETTE.WHITE : text
  const amount = money(sum, currency)
  return (
    <RowWithCircle
      {...press}
      circle={circle}
      aria-label={[name, number, amount, date].filter(Boolean).join(', ')}
      style={isSelected && { backgroundColor: error }}
    >
      <View style={styles.texts}>
        <View style={styles.first}>
          <Text numberOfLines={1} style={[styles.name, { color }]}>
            {name}
          </Text>
          <Text numberOfLines={1} style={[styles.amount, { color }]}>
            {amount}
          </Text>
        </View>
        <Text numberOfLines={1} style={[styles.line, { color }]}>
          {number}
        </Text>
        <View style={[styles.date, isOverdue && { backgroundColor: error }]}>
          <Text style={[styles.line, { color: isOverdue ? PALETTE.WHITE : color }]}>{date}</Text>
        </View>
      </View>
      <Icon
        iconSet="MaterialIcons"
        name="keyboard-arrow-right"
        size={Base.sizes.icon}
        color={isSelected ? PALETTE.WHITE : icon}
      />
    </RowWithCircle>
  )
}

const styles = StyleSheet.create({
  texts: { flex: 1, rowGap: Base.spacing.xxs },
  first: { flexDirection: 'row', justifyContent: 'space-between', columnGap: Base.spacing.xs },
  name: { flex: 1, fontSize: Base.fonts.m, fontWeight: '500' },
  amount: { fontSize: Base.fonts.s },
  line: { fontSize: Base.fonts.s },
  date: {
    alignSelf: 'flex-start',
    marginLeft: -Base.spacing.xxs,
    paddingHorizontal: Base.spacing.xxs,
    borderRadius: Base.spacing.xxs,
  },
})
