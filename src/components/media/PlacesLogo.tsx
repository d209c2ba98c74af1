import { FONT_WEIGHT, PALETTE, Text, useThemedColors } from '@ldg/loomwright-shared'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { useAppSelector } from '@/store/hooks'
import { Base } from '../theme'
import { Icon } from './Icon'

/** Tells whose places are listed. */
export function PlacesLogo({ style }: { style?: StyleProp<ViewStyle> }) {
  const colors = useThemedColors()
  const color = useAppSelector(themeSelector) === 'dark' ? PALETTE.WHITE : colors.text
  return (
    <View style={[styles.row, style]} pointerEvents="none">
      <Icon iconSet="MaterialIcons" name="place" size={Base.sizes.icon_small} color={color} />
      <Text style={[styles.name, { color }]}>Ledgora</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  name: { fontSize: Base.fonts.s, fontWeight: FONT_WEIGHT.MEDIUM },
})
