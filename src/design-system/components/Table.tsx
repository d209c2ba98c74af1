import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { BORDER_RADIUS, FONT_SIZE, FONT_WEIGHT, scale, SPACING } from '../sizes'
import { useLegacyThemedColors } from '../theme'
import { Skeleton } from './Skeleton'
import { Text } from './Text'

type TableProps = { children?: ReactNode; style?: StyleProp<ViewStyle> }

type TableHeaderProps = {
  title: string
  leftComponent?: ReactNode
  rightComponent?: ReactNode
  style?: StyleProp<ViewStyle>
}

type TableRowProps = {
  categoryName: string
  amount: string
  isLoading?: boolean
  textStyles?: StyleProp<TextStyle>
}

type TableFooterProps = { totalText: string; totalAmount: string; isLoading?: boolean }

/** A card of labelled amounts; its parts are `Table.Header`, `Table.Row` and `Table.Footer`. */
export function Table({ children, style }: TableProps) {
  const colors = useLegacyThemedColors()
  return <View style={[styles.table, { backgroundColor: colors.surface }, style]}>{children}</View>
}

function Header({ title, leftComponent, rightComponent, style }: TableHeaderProps) {
  const colors = useLegacyThemedColors()

  return (
    <View style={[styles.header, style]}>
      <View style={styles.headerLeft}>
        {leftComponent}
        <Text style={[styles.title, { color: colors.text }]}>{title}</Text>
      </View>
      {rightComponent}
    </View>
  )
}

function Row({ categoryName, amount, isLoading = false, textStyles }: TableRowProps) {
  const colors = useLegacyThemedColors()

  return (
    <>
      <View
        style={[styles.separator, { backgroundColor: isLoading ? 'transparent' : colors.detail }]}
      />
      {isLoading ? (
        <Skeleton style={styles.placeholder} />
      ) : (
        <View style={styles.row}>
          <Text style={[styles.category, { color: colors.subtext }, textStyles]}>
            {categoryName}
          </Text>
          <Text style={[styles.amount, { color: colors.text }, textStyles]}>{amount}</Text>
        </View>
      )}
    </>
  )
}

function Footer({ totalText, totalAmount, isLoading }: TableFooterProps) {
  const colors = useLegacyThemedColors()

  return (
    <Row
      categoryName={totalText}
      amount={totalAmount}
      isLoading={isLoading}
      textStyles={[styles.total, { color: colors.text }]}
    />
  )
}

Table.Header = Header
Table.Row = Row
Table.Footer = Footer

const styles = StyleSheet.create({
  table: { borderRadius: BORDER_RADIUS.XS, paddingHorizontal: SPACING.MD },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  headerLeft: { flexDirection: 'row', alignItems: 'center', flexShrink: 1 },
  title: {
    flexShrink: 1,
    marginVertical: SPACING.MD,
    fontSize: FONT_SIZE.MD,
    fontWeight: FONT_WEIGHT.REGULAR,
  },
  separator: { height: scale(1) },
  row: {
    minHeight: 13 * SPACING.XXS,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  category: {
    flexShrink: 1,
    maxWidth: '60%',
    fontSize: FONT_SIZE.XS,
    fontWeight: FONT_WEIGHT.REGULAR,
  },
  amount: { fontSize: FONT_SIZE.XS, fontWeight: FONT_WEIGHT.REGULAR },
  total: { fontWeight: FONT_WEIGHT.MEDIUM },
  placeholder: {
    width: '100%',
    height: 9 * SPACING.XXS,
    marginBottom: SPACING.MD,
    borderRadius: BORDER_RADIUS.XXS,
  },
})
