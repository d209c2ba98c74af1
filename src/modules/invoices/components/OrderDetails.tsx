import { useThemedColors } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { DateInput } from '@/components/inputs/DateInput'
import { TextInput } from '@/components/inputs/TextInput'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import type { Customer } from '../store/records'
import { CustomerSelect } from './CustomerSelect'

type OrderDetailsProps = {
  customer?: Customer
  date: string
  dueDate: string
  reference: string
  comment: string
  onCustomerSelect: (customer?: Customer) => void
  onDateChange: (date: string) => void
  onDueDateChange: (dueDate: string) => void
  onReferenceChange: (reference: string) => void
  onCommentChange: (comment: string) => void
}

/** Who is invoiced and when, and what is written on the invoice. */
export function OrderDetails(props: OrderDetailsProps) {
  const { text_tertiary: color } = useThemedColors().button
  const [isExpanded, setExpanded] = useState(false)
  return (
    <View style={styles.section}>
      <CustomerSelect customer={props.customer} onSelect={props.onCustomerSelect} />
      <View style={styles.dates}>
        <DateInput
          labelKey={TEXT.DATE}
          date={props.date}
          onChangeDate={props.onDateChange}
          containerStyle={styles.date}
        />
        <DateInput
          labelKey={TEXT.LABEL_DUE_DATE}
          date={props.dueDate}
          isDueDate
          onChangeDate={props.onDueDateChange}
          containerStyle={styles.date}
        />
      </View>
      {isExpanded && (
        <>
          <TextInput
            labelKey={TEXT.REFERENCE}
            value={props.reference}
            onChangeText={props.onReferenceChange}
            maxLength={100}
          />
          <TextInput
            labelKey={TEXT.COMMENT}
            value={props.comment}
            onChangeText={props.onCommentChange}
            maxLength={255}
            multiline
          />
        </>
      )}
      <Touchable
        aria-expanded={isExpanded}
        onPress={() => setExpanded(!isExpanded)}
        style={styles.toggle}
      >
        <Text
          textKey={isExpanded ? TEXT.BUTTON_LOAD_LESS : TEXT.BUTTON_LOAD_MORE}
          style={[styles.toggleText, { color }]}
        />
        <Icon
          iconSet="MaterialIcons"
          name={isExpanded ? 'expand-less' : 'expand-more'}
          size={Base.sizes.icon}
          color={color}
        />
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  section: { rowGap: Base.spacing.sm, padding: Base.spacing.md },
  dates: { flexDirection: 'row', columnGap: Base.spacing.sm },
  date: { flex: 1 },
  toggle: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minHeight: 44 },
  toggleText: { fontSize: Base.fonts.s },
})
