import { useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import Sortable from 'react-native-sortables'
import { fingerRoom } from '@/components/access/fingerRoom'
import { Touchable } from '@/components/buttons/Touchable'
import { GoogleAutocompleteInput } from '@/components/inputs/GoogleAutocompleteInput'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { useAppDispatch } from '@/store/hooks'
import { RoutePointType } from '../store/enums'
import { mileageThunks } from '../store/mileageThunks'
import type { RoutePoint } from '../store/records'
import { DragHandle } from './DragHandle'

const LOOKS: Record<RoutePointType, [label: TextKey, glyph: string]> = {
  [RoutePointType.Departure]: ['DEPARTURE_LOCATION', 'crosshairs-gps'],
  [RoutePointType.IntermediateDestination]: ['DESTINATION', 'map-marker-outline'],
  [RoutePointType.Destination]: ['DESTINATION', 'map-marker-outline'],
  [RoutePointType.Stop]: ['STOP_MILEAGE_ALLOWANCE', 'circle-outline'],
}

type RoutePointInputProps = {
  point: RoutePoint
  isReadOnly: boolean
  /** The departure stays where it is all the same. */
  onMove?: (step: number) => void
  /** Only a stop can go. */
  onRemove?: () => void
}

/** One point of the route, as a field for its place. */
export function RoutePointInput({ point, isReadOnly, onMove, onRemove }: RoutePointInputProps) {
  const translate = useTranslate()
  const dispatch = useAppDispatch()
  const { icon, primary } = useThemedColors()
  const { id, key, description, type } = point
  const [label, glyph] = LOOKS[type]
  const isDeparture = type === RoutePointType.Departure
  const drawing = (name: string, color = icon) => (
    <Icon iconSet="MaterialCommunityIcons" name={name} size={Base.sizes.icon} color={color} />
  )

  return (
    <View testID="route-point" style={styles.row}>
      <Sortable.Handle mode={isDeparture ? 'fixed-order' : 'non-draggable'}>
        {drawing(glyph, isDeparture ? primary : icon)}
      </Sortable.Handle>
      <View style={styles.field}>
        <GoogleAutocompleteInput
          key={`gai-${id}`}
          label={translate(label)}
          value={description ? { id, description } : undefined}
          hideIcon
          readOnly={isReadOnly}
          style={styles.input}
          onSubmit={place =>
            void dispatch(mileageThunks.requestCoordinatesForPlace({ key, place }))
          }
        />
      </View>
      {onMove && !isDeparture && (
        <DragHandle
          name={description || translate(label)}
          color={icon}
          isReadOnly={isReadOnly}
          onMove={onMove}
        />
      )}
      {onRemove && type === RoutePointType.Stop && (
        <Touchable
          testID="delete-icon"
          accessibilityLabel={`${translate('BUTTON_REMOVE')}, ${description || translate(label)}`}
          disabled={isReadOnly}
          onPress={onRemove}
          style={fingerRoom}
        >
          {drawing('close')}
        </Touchable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', columnGap: Base.spacing.xs },
  field: { flex: 1 },
  input: { marginBottom: 0 },
})
