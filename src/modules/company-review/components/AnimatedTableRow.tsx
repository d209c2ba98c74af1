import { FONT_SIZE, FONT_WEIGHT, scale, Text, useThemedColors } from '@ldg/loomwright-shared'
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'
import { AnimatedTextInput } from './AnimatedTextInput'

type AnimatedTableRowProps = {
  amount: SharedValue<string>
  categoryName: string
  textStyles?: StyleProp<TextStyle>
}

/** A row of the design system's table whose amount changes without a drawing. */
export function AnimatedTableRow({ amount, categoryName, textStyles }: AnimatedTableRowProps) {
  const { detail, subtext, text } = useThemedColors()
  return (
    <>
      <View style={[styles.separator, { backgroundColor: detail }]} />
      <View style={styles.row}>
        <Text style={[styles.text, styles.category, { color: subtext }, textStyles]}>
          {categoryName}
        </Text>
        <AnimatedTextInput text={amount} style={[styles.text, { color: text }, textStyles]} />
      </View>
    </>
  )
}

type AnimatedTableFooterProps = { totalAmount: SharedValue<string>; totalText: string }

export function AnimatedTableFooter({ totalAmount, totalText }: AnimatedTableFooterProps) {
  const { text } = useThemedColors()
  return (
    <AnimatedTableRow
      amount={totalAmount}
      categoryName={totalText}
      textStyles={[styles.total, { color: text }]}
    />
  )
}

const styles = StyleSheet.create({
  separator: { height: scale(1) },
  row: {
    minHeight: scale(52),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  text: { fontSize: FONT_SIZE.XS, fontWeight: FONT_WEIGHT.REGULAR },
  category: { flexShrink: 1, maxWidth: '60%' },
  total: { fontWeight: FONT_WEIGHT.MEDIUM },
})
