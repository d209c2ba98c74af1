import { PALETTE, scale, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { SmallWidgetPie } from '@/modules/home/widgets/SmallWidgetPie'
import { CircleSize, pieSize, widgetPieStyles } from '@/modules/home/widgets/widgetStyles'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { openTab } from '@/navigation/openTab'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import type { RootState } from '@/store/rootReducer'
import { trackClick } from '@/utils/analytics'
import { FULL_GROWN_PLANT_DAYS } from '../constants'
import { getPlantScoreDone } from '../store/plantActions'
import { isPlantActivatedSelector } from '../store/timesheetSelectors'
import { growthOf } from './plant/growthOf'
import { Ring } from './plant/Ring'
import { useGetPlantScore } from './useGetPlantScore'

/** How far the user's plant has grown, on a card that leads to it. */
export function MyPlantWidget() {
  const dispatch = useAppDispatch()
  const plant = useAppSelector((state: RootState) => state.plant)
  const isActivated = useAppSelector(isPlantActivatedSelector)
  const [readScore, monthScore] = useGetPlantScore(isActivated, plant.monthScore)
  const knownScore = readScore ?? (plant.isKnown ? plant.newScore : undefined)
  const score = knownScore ?? 0
  const { primaryLabel } = widgetPieStyles(useThemedColors(), false)
  const isLight = useAppSelector(themeSelector) === 'light'

  const open = () => {
    trackClick({ label: 'WidgetInteraction', action: 'PlantWidget' })
    if (knownScore !== undefined)
      dispatch(getPlantScoreDone(score, monthScore, plant.newTrees, plant.plantedTrees))
    openTab('MyOverviewTab', { screen: 'Plant' })
  }

  return (
    <SmallWidgetPie title="PLANT_TITLE" onPress={open}>
      <View style={styles.pie}>
        <View
          style={[
            styles.disc,
            { backgroundColor: isLight ? PALETTE.GREEN_20 : PALETTE.BACKDROP_DARK },
          ]}
        />
        <Ring
          size={pieSize - 2 * OUTER_SPACE}
          thickness={pieSize / 2 - OUTER_SPACE - (CircleSize - scale(2))}
          value={score / FULL_GROWN_PLANT_DAYS}
          color={PALETTE.GREEN_100}
          trackColor={score ? undefined : isLight ? PALETTE.GREEN_10 : PALETTE.DETAIL}
          hasRoundEnds
        />
        <View style={styles.middle}>
          <Text style={primaryLabel}>
            {knownScore === undefined ? '–' : `${growthOf(score)} %`}
          </Text>
        </View>
      </View>
    </SmallWidgetPie>
  )
}

const OUTER_SPACE = scale(1)
const DISC = 2 * (CircleSize + scale(2))

const styles = StyleSheet.create({
  pie: { width: pieSize, height: pieSize, alignItems: 'center', justifyContent: 'center' },
  disc: { position: 'absolute', width: DISC, height: DISC, borderRadius: DISC / 2 },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
})
