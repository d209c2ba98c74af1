import type { TextInputProps } from 'react-native'

/** Selects all of a field that gains the focus, so that typing replaces it. */
export const useSelectAll = (): Pick<TextInputProps, 'selectTextOnFocus' | 'onFocus'> => ({
  selectTextOnFocus: true,
})
