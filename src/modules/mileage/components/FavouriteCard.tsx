import { scale, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { fingerRoom } from '@/components/access/fingerRoom'
import { Touchable } from '@/components/buttons/Touchable'
import { useEntryText } from '@/components/hooks/useEntryText'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { Pressable } from '@/design-system/components/Pressable'
import { TEXT, type TextEntry } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { useAppDispatch } from '@/store/hooks'
import { DAY_NAME_AND_DATE_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { RoutePointType, VehicleType } from '../store/enums'
import type { MileageHistoryEntry } from '../store/mileageHistorySlice'
import { MileageHistoryThunks } from '../store/mileageHistoryThunks'
import { RoutePointRow } from './RoutePointRow'
import { getVehicleLabelKey, renderVehicleIcon } from './vehicles'

/** Only screen readers need it, and the text table has no entry for it. */
const STAR: TextEntry = { no: 'Favoritt', en: 'Favourite', textChecked: false }

/** A longer way is told by its ends and where it turns, or else by one point in the middle. */
function shownPoints({ values, isRoundTrip }: MileageHistoryEntry['routePoints']) {
  const turn = values.find(({ type }) => type === RoutePointType.IntermediateDestination)
  const middle = (isRoundTrip && turn) || values[Math.floor(values.length / 2)]
  const points = [values[0], values.length > 2 ? middle : undefined, values.at(-1)]
  return points.filter(point => point !== undefined)
}

type FavouriteCardProps = {
  mileage: MileageHistoryEntry
  /** It can be deleted. */
  displayActionButtons?: boolean
  isCompact?: boolean
  onPress?: () => void
}

/** An earlier trip. */
export function FavouriteCard({
  mileage,
  displayActionButtons = false,
  isCompact = false,
  onPress,
}: FavouriteCardProps) {
  const translate = useTranslate()
  const textOf = useEntryText()
  const dispatch = useAppDispatch()
  const { input, icon, primary, text } = useThemedColors()
  const { id, isFavourite, vehicleType, distance } = mileage
  const points = shownPoints(mileage.routePoints)
  const way = points.map(({ description }) => description).join(' – ')
  const day = dayjs(mileage.date).format(DAY_NAME_AND_DATE_FORMAT)

  const action = (glyph: string, color: string, label: string, act: () => unknown) => (
    <Touchable accessibilityLabel={`${label}, ${way}`} onPress={act} style={fingerRoom}>
      <Icon
        iconSet="MaterialCommunityIcons"
        name={glyph}
        size={Base.sizes.icon_small}
        color={color}
      />
    </Touchable>
  )

  return (
    <View style={[styles.card, isCompact && styles.compact, { backgroundColor: input.background }]}>
      {/* Lies below the other buttons, since a button can't hold any. */}
      {onPress && (
        <Pressable
          role="button"
          aria-label={`${way}, ${distance} KM`}
          onPress={onPress}
          style={StyleSheet.absoluteFill}
        />
      )}
      <View style={styles.heading}>
        <Text
          numberOfLines={1}
          style={[styles.title, isCompact && styles.compactTitle, { color: text }]}
        >
          {day.charAt(0).toUpperCase() + day.slice(1)}
        </Text>
        {displayActionButtons &&
          action('delete-outline', icon, translate('BUTTON_DELETE'), () =>
            dispatch(MileageHistoryThunks.removeItem(id)),
          )}
        {action(isFavourite ? 'star' : 'star-outline', primary, textOf(STAR), () =>
          dispatch(MileageHistoryThunks.toggleIsFavourite(id)),
        )}
      </View>
      <View style={styles.content}>
        {points.map((point, index) => (
          <RoutePointRow
            key={point.key}
            routePoint={point}
            routePoints={points}
            isLastPoint={index === points.length - 1}
            isMultipleIcons
          />
        ))}
        <View style={styles.footer}>
          {vehicleType !== VehicleType.NotSet && (
            <>
              {renderVehicleIcon(vehicleType, icon, Base.sizes.icon_small)}
              <Text
                numberOfLines={1}
                textKey={TEXT[getVehicleLabelKey(vehicleType)]}
                style={[styles.vehicle, { color: text }]}
              />
            </>
          )}
          <Text style={[styles.distance, { color: text }]}>{`${distance} KM`}</Text>
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    minWidth: scale(200),
    padding: Base.spacing.sm,
    rowGap: Base.spacing.xs,
    borderRadius: Base.spacing.xs,
  },
  compact: { width: scale(200) },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: Base.spacing.md,
    pointerEvents: 'box-none',
  },
  title: { flex: 1, fontSize: Base.fonts.s, fontWeight: '500', pointerEvents: 'none' },
  // The longest day fits in it.
  compactTitle: { fontSize: Base.fonts.xs },
  content: { pointerEvents: 'none' },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: Base.spacing.xxs,
    marginTop: Base.spacing.xs,
  },
  vehicle: { flexShrink: 1, fontSize: Base.fonts.xs },
  distance: { marginLeft: 'auto', fontSize: Base.fonts.xs, fontWeight: '500' },
})
