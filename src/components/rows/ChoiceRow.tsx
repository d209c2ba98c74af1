import { scale, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import type { TextEntry } from '@/i18n/texts'
import { useEntryText } from '../hooks/useEntryText'
import { Text } from '../layout/Text'
import { Base } from '../theme'
import { Row, type RowProps } from './Row'

type ChoiceRowProps = Pick<RowProps, 'children' | 'onPress' | 'style' | 'testID'> & {
  role: 'radio' | 'checkbox'
  /** Wins over `label`. */
  labelKey?: TextEntry
  label?: string
  checked: boolean
}

/** A row that is chosen as a whole; its children mark at the right whether it is. */
export function ChoiceRow({ labelKey, label, checked, style, children, ...press }: ChoiceRowProps) {
  const { text } = useThemedColors()
  const textOf = useEntryText()
  return (
    <Row
      {...press}
      aria-label={textOf(labelKey, label)}
      aria-checked={checked}
      style={[styles.row, style]}
    >
      <Text textKey={labelKey} style={[styles.label, { color: text }]}>
        {label}
      </Text>
      {children}
    </Row>
  )
}

const styles = StyleSheet.create({
  row: {
    minHeight: scale(58),
    paddingVertical: Base.spacing.xs,
    borderRadius: Base.spacing.xxs,
    justifyContent: 'space-between',
  },
  label: { flexShrink: 1, marginLeft: Base.spacing.md, fontSize: Base.spacing.md },
})
