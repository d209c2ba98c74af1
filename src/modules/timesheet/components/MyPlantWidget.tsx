import { PALETTE, useThemedColors } from '@ldg/loomwright-shared'
import { Text } from '@/components/layout/Text'
import { SmallWidgetPie } from '@/modules/home/widgets/SmallWidgetPie'
import { RING, WidgetPie } from '@/modules/home/widgets/WidgetPie'
import { widgetPieStyles } from '@/modules/home/widgets/widgetStyles'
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
      <WidgetPie
        color={isLight ? PALETTE.GREEN_20 : PALETTE.BACKDROP_DARK}
        ring={
          <Ring
            {...RING}
            value={score / FULL_GROWN_PLANT_DAYS}
            color={PALETTE.GREEN_100}
            trackColor={score ? undefined : isLight ? PALETTE.GREEN_10 : PALETTE.DETAIL}
            hasRoundEnds
          />
        }
      >
        <Text style={primaryLabel}>{knownScore === undefined ? '–' : `${growthOf(score)} %`}</Text>
      </WidgetPie>
    </SmallWidgetPie>
  )
}
