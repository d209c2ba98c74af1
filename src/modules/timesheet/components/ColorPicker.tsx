import { SPACING } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { chosen } from '@/components/access/chosen'
import { Touchable } from '@/components/buttons/Touchable'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { Colors, Mixins } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'

const PALETTE = [
  ['#FEAA95', '#7A9DFC', '#BAFD62', '#86B34D', '#FD8561'],
  ['#94FFDC', '#FED862', '#FD879B', Colors.OLD_DEFAULT_COLORS.timesheet.entry_default, '#976EFC'],
]

const NO_COLOR = Colors.OLD_PALETTE.GRAY_300

type ColorPickerProps = {
  selectedColor?: string
  onColorSelect: (color: string) => void
  disabled: boolean
}

/** The colour of a project and activity, and a palette to change it. */
export function ColorPicker({ selectedColor, onColorSelect, disabled }: ColorPickerProps) {
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)
  return (
    <>
      <Swatch
        color={selectedColor ?? NO_COLOR}
        hasRing
        disabled={disabled}
        onPress={() => setOpen(true)}
      />
      <BottomHalfModal
        labelKey={TEXT.A11Y_CHANGE_COLOUR}
        isVisible={isOpen}
        onClose={close}
        hideSaveButton
      >
        <View style={colorPickerStyles.content}>
          {PALETTE.map(colors => (
            <View key={colors[0]} style={colorPickerStyles.row}>
              {colors.map(color => (
                <Swatch
                  key={color}
                  color={color}
                  hasRing={color === selectedColor}
                  onPress={() => {
                    onColorSelect(color)
                    close()
                  }}
                />
              ))}
            </View>
          ))}
        </View>
      </BottomHalfModal>
    </>
  )
}

type SwatchProps = { color: string; hasRing: boolean; disabled?: boolean; onPress: () => void }

function Swatch({ color, hasRing, disabled, onPress }: SwatchProps) {
  const translate = useTranslate()
  const styles = buildColorStyles(color)
  return (
    <Touchable
      {...chosen(hasRing)}
      accessibilityLabel={translate('A11Y_CHANGE_COLOUR')}
      hitSlop={SPACING.XS}
      disabled={disabled}
      onPress={onPress}
      style={[styles.outer, hasRing && styles.selected]}
    >
      <View style={styles.inner} />
    </Touchable>
  )
}

export const buildColorStyles = (color: string) =>
  StyleSheet.create({
    outer: { borderWidth: 1, borderColor: 'transparent', borderRadius: SPACING.XL },
    selected: { borderColor: NO_COLOR },
    inner: {
      width: SPACING.XL,
      height: SPACING.XL,
      margin: 5,
      borderRadius: SPACING.XL / 2,
      backgroundColor: color,
    },
  })

export const colorPickerStyles = StyleSheet.create({
  content: {
    rowGap: Mixins.scale(30),
    paddingHorizontal: Mixins.scale(18),
    paddingBottom: Mixins.scale(80),
  },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
})
