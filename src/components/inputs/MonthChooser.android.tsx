import { Picker } from '@react-native-picker/picker'
import { StyleSheet, View } from 'react-native'
import type { MonthChooserProps } from './MonthChooser'

/** The system's own field lies over ours, unseen, and opens the system's list. */
export function MonthChooser({
  label,
  months,
  selected,
  onTurn,
  onChoose,
  style,
  children,
}: MonthChooserProps) {
  return (
    <View style={style}>
      {children}
      <Picker
        mode="dialog"
        accessibilityLabel={label}
        selectedValue={selected}
        onValueChange={isoMonth => {
          if (isoMonth === selected) return
          onTurn(isoMonth)
          onChoose(isoMonth)
        }}
        style={styles.unseen}
      >
        {months.map(({ isoMonth, name }) => (
          <Picker.Item key={isoMonth} value={isoMonth} label={name} />
        ))}
      </Picker>
    </View>
  )
}

const styles = StyleSheet.create({
  // A screen reader passes over what is wholly transparent.
  unseen: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%', opacity: 0.02 },
})
