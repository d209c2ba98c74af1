import { SPACING } from '@ldg/loomwright-shared'
import { Picker } from '@react-native-picker/picker'
import { type ReactNode, useState } from 'react'
import { Pressable, type StyleProp, type ViewStyle } from 'react-native'
import { Mixins } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'
import { PickerSheet } from './PickerSheet'

export type PickerOption = { value: string; label: string }

export type GenericPickerProps = {
  label: string
  data: PickerOption[]
  selected: string
  /** The wheel has been turned; nothing is chosen yet. */
  onTurn: (value: string) => void
  onChoose: (value: string) => void
  style: StyleProp<ViewStyle>
  testID?: string
  /** What the field shows. */
  children: ReactNode
}

/** A field that opens a wheel of values. */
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
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)
  return (
    <>
      <Pressable
        testID={testID}
        accessibilityRole="menu"
        onPress={() => setOpen(true)}
        style={style}
      >
        {children}
      </Pressable>
      <PickerSheet
        isVisible={isOpen}
        label={label}
        onCancel={close}
        onConfirm={() => {
          onChoose(selected)
          close()
        }}
        backgroundColor={colors.input.background}
        radius={SPACING.SM}
        buttonHeight={Mixins.scale(56)}
      >
        <Picker testID="Picker" selectedValue={selected} onValueChange={onTurn}>
          {data.map(({ value, label: text }) => (
            <Picker.Item key={value} value={value} label={text} color={colors.text} />
          ))}
        </Picker>
      </PickerSheet>
    </>
  )
}
