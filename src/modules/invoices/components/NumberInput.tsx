import type { TextInputProps } from '@/components/inputs/TextInput'
import { filterTypedNumber } from '@/utils/numbers'
import { type NumberText, typed } from './orderLineForm'
import { SelectingInput } from './SelectingInput'

type NumberInputProps = TextInputProps & {
  number: NumberText
  onChangeNumber: (number: NumberText) => void
}

/** A count, a price or a percentage. */
export const NumberInput = ({ number, onChangeNumber, ...props }: NumberInputProps) => (
  <SelectingInput
    {...props}
    keyboardType="decimal-pad"
    value={number.text}
    filter={filterTypedNumber}
    onChangeText={text => {
      // A field that is left tells its text once more.
      if (text !== number.text) onChangeNumber(typed(text))
    }}
  />
)
