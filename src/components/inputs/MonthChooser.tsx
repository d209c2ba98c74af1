import { SPACING } from '@ldg/loomwright-shared'
import { Picker } from '@react-native-picker/picker'
import { type ReactNode, useState } from 'react'
import { Pressable, type StyleProp, type ViewStyle } from 'react-native'
import { Mixins } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'
import { PickerSheet } from './PickerSheet'

export type MonthChooserProps = {
  label: string
  months: { isoMonth: string; name: string }[]
  selected: string
  /** The wheel has been turned; nothing is chosen yet. */
  onTurn: (isoMonth: string) => void
  onChoose: (isoMonth: string) => void
  style: StyleProp<ViewStyle>
  /** What the field shows. */
  children: ReactNode
}

/** A field that opens a wheel of months. */
export function MonthChooser({
  label,
  months,
  selected,
  onTurn,
  onChoose,
  style,
  children,
}: MonthChooserProps) {
  const colors = useOldThemedColors()
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)
  return (
    <>
      <Pressable accessibilityRole="menu" onPress={() => setOpen(true)} style={style}>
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
          {months.map(({ isoMonth, name }) => (
            <Picker.Item key={isoMonth} value={isoMonth} label={name} color={colors.text} />
          ))}
        </Picker>
      </PickerSheet>
    </>
  )
}
