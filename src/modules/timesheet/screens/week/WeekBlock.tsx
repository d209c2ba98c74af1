import { FONT_WEIGHT, PALETTE, Text } from '@ldg/loomwright-shared'
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { Icon } from '@/components/media/Icon'
import { Base, Mixins } from '@/components/theme'
import { MenuTouchable } from '../../components/MenuTouchable'
import { WEEK_VIEW_MAX_WIDTH } from '../../gridSizes'
import type { ShownEntry } from '../../store/records'
import { contentOf } from './contentOf'

type WeekBlockProps = {
  entry: ShownEntry & { locked: boolean }
  color: string
  /** As they are written on the block. */
  shownHours: string
  width?: number
  style?: StyleProp<ViewStyle>
  onPress: () => void
  onLongPress: () => void
}

/** An entry in one of the seven narrow columns of a week. There can be many, so it reads no state. */
export function WeekBlock({
  entry,
  color: background,
  shownHours,
  width = WEEK_VIEW_MAX_WIDTH,
  style,
  onPress,
  onLongPress,
}: WeekBlockProps) {
  const { id, activity, hours, locked } = entry
  const color = Mixins.contrastColor(background)
  const { height, isTiny, hasHours, hasActivity, hasLock } = contentOf(hours, locked, width)
  // Beside other blocks there is little room, and half a number would be another one.
  const fittingSize = Math.max((width - 2 * BORDER) / (DIGIT * shownHours.length), LEAST_FONT_SIZE)

  return (
    <MenuTouchable
      // One that is still being saved can't be changed yet.
      disabled={id < 1}
      accessibilityLabel={`${activity.name}, ${shownHours}`}
      onPress={onPress}
      onLongPress={onLongPress}
      style={[
        styles.block,
        { height, backgroundColor: background },
        isTiny && styles.centred,
        style,
      ]}
    >
      {hasHours && (
        <Text
          // The block doesn't grow with large letters, and would cut them.
          allowFontScaling={false}
          numberOfLines={1}
          style={
            isTiny
              ? [styles.tinyHours, { color, fontSize: Math.min(scale(12), fittingSize) }]
              : [styles.hours, shownHours.length > 3 && styles.longHours]
          }
        >
          {shownHours}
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
    </MenuTouchable>
  )
}

const { scale } = Mixins
const PILL = Base.spacing.xl
const BORDER = 1
/** The width of a digit as a share of its font size. */
const DIGIT = 0.6
/** Beside twenty others a block is as narrow as its border. Letters without any size end the app on Android. */
const LEAST_FONT_SIZE = 0.1

const hoursText: TextStyle = { textAlign: 'center' }

const styles = StyleSheet.create({
  block: { borderWidth: BORDER, borderRadius: 5, overflow: 'hidden' },
  centred: { justifyContent: 'center' },
  tinyHours: { ...hoursText, fontWeight: FONT_WEIGHT.MEDIUM },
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
  longHours: { marginHorizontal: 2, fontSize: scale(11) },
  activity: { fontSize: scale(8), textAlign: 'center' },
  lock: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
