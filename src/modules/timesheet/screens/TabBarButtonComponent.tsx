import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { decorative } from '@/components/access/decorative'
import { Touchable, type TouchableProps } from '@/components/buttons/Touchable'
import { Motion } from '@/components/layout/Motion'
import { Text } from '@/components/layout/Text'
import { Icon, type IconSet } from '@/components/media/Icon'
import { Colors, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT, type TextEntry } from '@/i18n/texts'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { useAppSelector } from '@/store/hooks'
import { isPlantActivatedSelector } from '../store/timesheetSelectors'

export type TabBarButtonComponentProps = {
  iconSet: IconSet
  iconName: string
  iconSize: number
  textKey: TextEntry
  /** Between the icon and its label. */
  spacing: number
  isFocused: boolean
  onPress?: TouchableProps['onPress']
}

/** A tab of the timesheet, with a sign for what the user hasn't looked at yet. */
export function TabBarButtonComponent({
  iconSet,
  iconName,
  iconSize,
  textKey,
  spacing,
  isFocused,
  onPress,
}: TabBarButtonComponentProps) {
  const { secondary, icon_light } = useOldThemedColors()
  const color = isFocused ? secondary : icon_light
  return (
    <Touchable role="tab" aria-selected={isFocused} onPress={onPress} style={styles.tab}>
      {textKey === TEXT.SETTINGS && <Halo />}
      <Icon iconSet={iconSet} name={iconName} size={iconSize} color={color} />
      <Text
        textKey={textKey}
        numberOfLines={1}
        style={[styles.label, { marginTop: spacing, color }]}
      />
      {textKey === TEXT.OVERVIEW && <PlantSign />}
    </Touchable>
  )
}

/** Leads to the settings until the hint on the hour grid has been read. */
function Halo() {
  const isSeen = useAppSelector(({ seenFlags }) => seenFlags.timesheetGridInfoSeen)
  const isLight = useAppSelector(themeSelector) === 'light'
  return isSeen ? null : <View style={[styles.halo, { opacity: isLight ? 0.8 : 0.2 }]} />
}

/** The plant has grown since the user last saw it. */
function PlantSign() {
  const { isLoading, oldScore, newScore } = useAppSelector(({ plant }) => plant)
  const isActivated = useAppSelector(isPlantActivatedSelector)
  if (isLoading)
    return (
      <View style={[styles.sign, styles.spinner]}>
        <ActivityIndicator {...decorative} size={DOT} color={SIGN_COLOR} />
      </View>
    )
  return oldScore !== newScore && isActivated ? (
    <Motion kind="pulse" style={[styles.sign, styles.dot]} />
  ) : null
}

const { scale } = Mixins
const SIGN_COLOR = Colors.OLD_PALETTE.CORNFLOWER_600
const DOT = scale(7)
const HALO = 84

const styles = StyleSheet.create({
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: scale(12), textAlign: 'center' },
  halo: {
    position: 'absolute',
    top: -8,
    width: HALO,
    height: HALO,
    borderRadius: HALO / 2,
    backgroundColor: Colors.OLD_PALETTE.CORNFLOWER_200,
  },
  sign: { position: 'absolute', right: scale(25), width: DOT, height: DOT },
  spinner: { top: scale(8) },
  dot: { top: scale(10), borderRadius: DOT / 2, backgroundColor: SIGN_COLOR },
})
