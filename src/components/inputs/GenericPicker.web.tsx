import { View } from 'react-native'
import { useOldThemedColors } from '../theme/useOldThemedColors'
import { FIELD_FONT_SIZE } from './fieldFontSize'
import type { GenericPickerProps } from './GenericPicker'

/** The browser's own list lies over the field, of which only its focus is seen. */
export function GenericPicker({
  label,
  data,
  selected,
  onTurn,
  onChoose,
  style,
  testID,
  children,
}: GenericPickerProps) {
  const colors = useOldThemedColors()
  const option = { color: colors.text, backgroundColor: colors.surface }
  return (
    <View testID={testID} style={style}>
      {children}
      <select
        data-testid="Picker"
        aria-label={label}
        value={selected}
        onChange={({ target }) => {
          onTurn(target.value)
          onChoose(target.value)
        }}
        style={unseen}
      >
        {data.map(({ value, label: text }) => (
          <option key={value} value={value} style={option}>
            {text}
          </option>
        ))}
      </select>
    </View>
  )
}

const unseen = {
  position: 'absolute',
  inset: 0,
  width: '100%',
  border: 0,
  borderRadius: 'inherit',
  appearance: 'none',
  color: 'transparent',
  backgroundColor: 'transparent',
  cursor: 'pointer',
  fontSize: FIELD_FONT_SIZE,
} as const
