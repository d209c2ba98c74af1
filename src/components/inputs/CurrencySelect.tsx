import { useState } from 'react'
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { TEXT } from '@/i18n/texts'
import { useEntryText } from '../hooks/useEntryText'
import { Text } from '../layout/Text'
import { Mixins } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'
import { SelectModal } from './SelectModal'

type Currency = { id: number | string; code: string }

export type CurrencySelectProps<Option extends Currency> = {
  currency: Currency
  currencyWrapper?: { fetching: boolean; values: readonly Option[] }
  onCurrencyChange?: (currency: Option) => void
  labelExtractor: (currency: Option) => string
  history?: readonly Option[]
  disabled?: boolean
  readOnly?: boolean
  style?: StyleProp<ViewStyle>
}

/** A small button with a currency's code that opens the list of the company's currencies. */
export function CurrencySelect<Option extends Currency>({
  currency,
  currencyWrapper,
  onCurrencyChange,
  labelExtractor,
  history,
  disabled = false,
  readOnly = false,
  style,
}: CurrencySelectProps<Option>) {
  const colors = useOldThemedColors()
  const textOf = useEntryText()
  const [isOpen, setOpen] = useState(false)
  const [openings, setOpenings] = useState(0)

  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${textOf(TEXT.CURRENCY)}, ${currency.code}`}
        disabled={disabled || readOnly}
        onPress={() => {
          setOpenings(openings + 1)
          setOpen(true)
        }}
        style={[styles.box, { backgroundColor: colors.input.background }, style]}
      >
        <Text style={[styles.code, { color: disabled ? colors.disabled : colors.input.text }]}>
          {currency.code}
        </Text>
      </Pressable>
      <SelectModal
        // Each opening starts without the last one's search.
        key={openings}
        visible={isOpen}
        onRequestClose={() => setOpen(false)}
        options={currencyWrapper?.values ?? []}
        fetching={currencyWrapper?.fetching}
        history={history}
        keyExtractor={({ id }) => String(id)}
        valueExtractor={({ id }) => id}
        labelExtractor={labelExtractor}
        selected={currency as Option}
        onSelect={chosen => {
          if (!chosen) return
          setOpen(false)
          onCurrencyChange?.(chosen)
        }}
      />
    </>
  )
}

const styles = StyleSheet.create({
  box: {
    width: Mixins.scale(92),
    minHeight: Mixins.scale(56),
    alignItems: 'center',
    justifyContent: 'center',
    borderTopLeftRadius: Mixins.scale(4),
    borderTopRightRadius: Mixins.scale(4),
  },
  code: { fontSize: Mixins.scale(16) },
})
