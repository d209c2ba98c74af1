import { FONT_SIZE, Icon, scale, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { chosen } from '@/components/access/chosen'
import { fingerRoom } from '@/components/access/fingerRoom'
import { Button } from '@/components/buttons/Button'
import { TextInput } from '@/components/inputs/TextInput'
import { Text } from '@/components/layout/Text'
import { Pressable } from '@/design-system/components/Pressable'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import type { HistoryCurrency } from '@/store/searchHistoryActions'
import { NOK } from '../store/records'

type CurrencyRowProps = {
  currency: HistoryCurrency
  /** What its `factor` units cost; a recent choice shows none. */
  rate?: number
  isRecent?: boolean
  isSelected?: boolean
  onPress: () => void
  onEdit: () => void
}

/** A currency to choose, and the way to give it a rate of one's own. */
export function CurrencyRow({
  currency: { code, factor },
  rate,
  isRecent = false,
  isSelected = false,
  onPress,
  onEdit,
}: CurrencyRowProps) {
  const translate = useTranslate()
  const { text, subtext, modal, row } = useThemedColors()
  const isForeign = code !== NOK.code
  return (
    <View
      style={[
        styles.row,
        { backgroundColor: modal.row },
        isSelected && { backgroundColor: row.selected, borderColor: row.selected_border },
      ]}
    >
      <Pressable {...chosen(isSelected)} role="button" onPress={onPress} style={styles.press}>
        {isRecent && <Icon iconType="HistoryIcon" />}
        <View>
          <Text style={[styles.code, { color: text }]}>
            {isRecent ? code : `${code} (${factor})`}
          </Text>
          {!isRecent && isForeign && (
            <Text style={{ color: subtext }}>{`${translate('CURRENCY_RATE')}: ${rate ?? ''}`}</Text>
          )}
        </View>
      </Pressable>
      {isForeign && (
        <Pressable
          role="button"
          aria-label={`${translate('EDIT')}, ${code}`}
          onPress={onEdit}
          style={fingerRoom}
        >
          <Icon iconType="EditIcon" />
        </Pressable>
      )}
    </View>
  )
}

type CurrencyRateRowProps = {
  currency: HistoryCurrency
  isRecent: boolean
  isSelected?: boolean
  rateText: string
  onChange: (text: string) => void
  onSave: () => void
}

/** The same row while its rate is being typed. */
export function CurrencyRateRow({
  currency: { code, factor },
  isRecent,
  isSelected = false,
  rateText,
  onChange,
  onSave,
}: CurrencyRateRowProps) {
  const translate = useTranslate()
  const { modal, row } = useThemedColors()
  return (
    <View
      style={[
        styles.row,
        { backgroundColor: modal.row },
        isSelected && { backgroundColor: row.selected, borderColor: row.selected_border },
      ]}
    >
      <TextInput
        label={`${translate('CURRENCY_RATE')}: ${isRecent ? code : `${code} (${factor})`}`}
        value={rateText}
        onChangeText={onChange}
        onSubmitEditing={onSave}
        keyboardType="decimal-pad"
        autoFocus
        style={styles.rate}
      />
      <Button size="small" titleKey={TEXT.BUTTON_SAVE} onPress={onSave} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: scale(60),
    paddingHorizontal: SPACING.MD,
    marginBottom: scale(1),
    borderWidth: 1,
    borderColor: 'transparent',
  },
  press: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: SPACING.SM,
    minHeight: scale(58),
  },
  code: { fontSize: FONT_SIZE.MD },
  rate: { flex: 1, marginRight: SPACING.SM },
})
