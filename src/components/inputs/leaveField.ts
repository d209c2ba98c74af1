import { TextInput } from 'react-native'

/** Takes the focus off the field in use. Tells whether the field's answer to that is still to come. */
export function leaveField() {
  const field = TextInput.State.currentlyFocusedInput()
  field?.blur()
  return !!field
}
