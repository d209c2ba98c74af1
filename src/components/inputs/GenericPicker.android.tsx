import { Picker } from '@react-native-picker/picker'
import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useOverlaysLocked } from '../overlay/lock'
import type { GenericPickerProps } from './GenericPicker'

/**
 * The system's own field lies over ours, unseen, and opens the system's list. That would stay above the
 * PIN screen, so a lock takes it away.
 */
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
  const list = useRef<Picker<string>>(null)
  const isLocked = useOverlaysLocked()
  useEffect(() => {
    if (isLocked) list.current?.blur()
  }, [isLocked])

  return (
    <View testID={testID} style={style}>
      {children}
      <Picker
        ref={list}
        mode="dialog"
        accessibilityLabel={label}
        selectedValue={selected}
        onValueChange={value => {
          if (value === selected) return
          onTurn(value)
          onChoose(value)
        }}
        style={styles.unseen}
      >
        {data.map(({ value, label: text }) => (
          <Picker.Item key={value} value={value} label={text} />
        ))}
      </Picker>
    </View>
  )
}

const styles = StyleSheet.create({
  // A screen reader passes over what is wholly transparent.
  unseen: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%', opacity: 0.02 },
})
