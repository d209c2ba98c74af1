import { FONT_WEIGHT, PALETTE } from '@ldg/loomwright-shared'
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { Icon } from '@/components/Icon'
import { Text } from '@/components/Text'
import { Base, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { Touchable } from '@/components/Touchable'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { numberAsLocalizedString } from '@/utils/numbers'
import { getActivityColor } from '../../getActivityColor'
import type { ShownEntry } from '../../store/records'
import { colorsForCurrentEmployeeSelector } from '../../store/timesheetSelectors'
import { contentOf } from './contentOf'

type WeekBlockProps = {
  entry: ShownEntry & { locked: boolean }
  /** Written on the block, where they differ from the hours that make its height. */
  shownHours?: number
  width?: number
  style?: StyleProp<ViewStyle>
  onPress: () => void
  onLongPress: () => void
}

/** An entry in one of the seven narrow columns of a week. */
export function WeekBlock({
  entry,
  shownHours = entry.hours,
  width,
  style,
  onPress,
  onLongPress,
}: WeekBlockProps) {
  const { id, project, activity, hours, locked } = entry
  const language = useAppSelector(getLanguage)
  const colors = useAppSelector(colorsForCurrentEmployeeSelector)
  const { background: gap } = useOldThemedColors()
  const background = getActivityColor(project, activity, colors)
  const color = Mixins.contrastColor(background)
  const { height, isTiny, hasHours, hasActivity, hasLock } = contentOf(hours, locked, width)
  const text = numberAsLocalizedString(shownHours, language)

  return (
    <Touchable
      // One that is still being saved can't be changed yet.
      disabled={id < 1}
      accessibilityLabel={`${activity.name}, ${text}`}
      onPress={onPress}
      onLongPress={onLongPress}
      style={[
        styles.block,
        { height, borderColor: gap, backgroundColor: background },
        isTiny && styles.centred,
        style,
      ]}
    >
      {hasHours && (
        <Text numberOfLines={1} style={isTiny ? [styles.tinyHours, { color }] : styles.hours}>
          {text}
        </Text>
      )}
      {hasActivity && (
        <Text numberOfLines={1} style={[styles.activity, { color }]}>
          {activity.name}
        </Text>
      )}
      {hasLock && (
        <View style={styles.lock}>
          <Icon iconSet="MaterialIcons" name="lock" size={Base.sizes.icon_tiny} color={color} />
        </View>
      )}
    </Touchable>
  )
}

const { scale } = Mixins
const PILL = Base.spacing.xl

const hoursText: TextStyle = { textAlign: 'center' }

const styles = StyleSheet.create({
  block: { borderWidth: 1, borderRadius: 5, overflow: 'hidden' },
  centred: { justifyContent: 'center' },
  tinyHours: { ...hoursText, fontSize: scale(12), fontWeight: FONT_WEIGHT.MEDIUM },
  hours: {
    ...hoursText,
    height: PILL,
    lineHeight: PILL,
    margin: 4,
    borderRadius: PILL / 2,
    overflow: 'hidden',
    fontSize: scale(14),
    color: PALETTE.BLACK,
    backgroundColor: PALETTE.WHITE,
  },
  activity: { fontSize: scale(8), textAlign: 'center' },
  lock: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
