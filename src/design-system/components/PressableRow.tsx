/*
 * Makes a Row pressable when it is given a handler, and otherwise shows it as plain content.
 */
import { StyleSheet } from 'react-native'
import { Pressable } from './Pressable'
import { Row, type RowProps } from './Row'

type PressableRowProps = RowProps & { onPress?: () => void; disabled?: boolean }

export function PressableRow({ onPress, disabled, ...row }: PressableRowProps) {
  // Without a handler the row has no button role and is disabled, so it neither dims on touch nor
  // is announced as a button.
  const isControl = onPress !== undefined

  return (
    <Pressable
      style={({ pressed }) => pressed && styles.pressed}
      onPress={onPress}
      disabled={disabled || !isControl}
      role={isControl ? 'button' : undefined}
    >
      <Row {...row} />
    </Pressable>
  )
}

const styles = StyleSheet.create({ pressed: { opacity: 0.5 } })
