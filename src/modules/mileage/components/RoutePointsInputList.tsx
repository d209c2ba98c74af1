import type { ComponentRef } from 'react'
import { type ScrollView, StyleSheet, View } from 'react-native'
import type { AnimatedRef } from 'react-native-reanimated'
import Sortable from 'react-native-sortables'
import { Base } from '@/components/theme'
import type { TextEntry } from '@/i18n/texts'
import { useAppDispatch } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { mileageActions } from '../store/mileageSlice'
import type { RoutePoint } from '../store/records'
import { RouteButton } from './RouteButton'
import { RoutePointInput } from './RoutePointInput'
import { useTrip } from './useTrip'

// The text table names none of these buttons.
const REVERSE: TextEntry = { no: 'Snu ruten', en: 'Reverse the route', textChecked: false }
const ADD: TextEntry = { no: 'Legg til stopp', en: 'Add a stop', textChecked: false }
const EDIT: TextEntry = { no: 'Fjern stopp', en: 'Remove stops', textChecked: false }

type RoutePointsInputListProps = {
  isReadOnly?: boolean
  /** What scrolls when a point is dragged to the edge. */
  scrollable: AnimatedRef<ComponentRef<typeof ScrollView>>
}

/** The route, point by point: to be typed in, and dragged into another order. */
export function RoutePointsInputList({
  isReadOnly = false,
  scrollable,
}: RoutePointsInputListProps) {
  const dispatch = useAppDispatch()
  const { values, isEditing } = useTrip().routePoints
  const hasStops = values.length > 2

  const reorder = (points: RoutePoint[], from: number, to: number) => {
    if (from === to) return
    dispatch(mileageActions.handleListReorder(points))
    trackClick({ label: 'route_points', action: 'reorder_route_points' })
  }
  const move = (index: number, step: number) => {
    const points = [...values]
    const to = index + step
    // Nothing comes before the departure.
    if (to < 1 || to >= points.length) return
    points.splice(to, 0, ...points.splice(index, 1))
    reorder(points, index, to)
  }

  return (
    <View style={styles.route}>
      <View style={styles.points}>
        <Sortable.Grid
          columns={1}
          rowGap={Base.spacing.xs}
          data={values}
          keyExtractor={({ key }) => key}
          renderItem={({ item, index }) => (
            <RoutePointInput
              point={item}
              isReadOnly={isReadOnly}
              onMove={hasStops && !isEditing ? step => move(index, step) : undefined}
              onRemove={
                isEditing
                  ? () => dispatch(mileageActions.removeIntermediateRoutePoint(index))
                  : undefined
              }
            />
          )}
          customHandle
          dragActivationDelay={0}
          activeItemOpacity={0.6}
          scrollableRef={scrollable}
          onDragEnd={({ data, fromIndex, toIndex }) => reorder(data, fromIndex, toIndex)}
        />
      </View>
      <View style={styles.buttons}>
        <RouteButton
          testID="reverse-icon"
          label={REVERSE}
          glyph="swap-vertical"
          disabled={isReadOnly || isEditing}
          onPress={() => dispatch(mileageActions.reverseRoutePointsList())}
        />
        <RouteButton
          testID="add-route-point-icon"
          label={ADD}
          glyph="map-marker-plus-outline"
          disabled={isReadOnly || isEditing}
          onPress={() => dispatch(mileageActions.addEmptyRoutePoint())}
        />
        {hasStops && (
          <RouteButton
            testID="edit-icon"
            label={EDIT}
            glyph={isEditing ? 'check' : 'pencil-outline'}
            isOn={isEditing}
            disabled={isReadOnly}
            onPress={() => dispatch(mileageActions.toggleIsEditing())}
          />
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  route: { flexDirection: 'row', columnGap: Base.spacing.xs },
  points: { flex: 1 },
  buttons: { rowGap: Base.spacing.xs },
})
