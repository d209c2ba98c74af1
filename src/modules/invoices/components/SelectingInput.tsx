import { TextInput, type TextInputProps } from '@/components/inputs/TextInput'
import { useSelectAll } from '@/components/inputs/useSelectAll'

/** Its text is selected when it gains the focus, so that typing replaces it. */
export const SelectingInput = (props: TextInputProps) => (
  <TextInput {...useSelectAll()} {...props} />
)
