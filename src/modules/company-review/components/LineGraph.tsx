import { PALETTE, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, useDerivedValue } from 'react-native-reanimated'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { formatPeriod, formatRevenues } from '../formats'
import { getBezierCurvePath, getYForX } from '../graph/bezierCurve'
import { CANVAS_HEIGHT } from '../graph/frame'
import { normalizeValues } from '../graph/normalizeValues'
import { useCursor } from '../graph/useCursor'
import type { LineGraphData } from '../graph/useGetDataForLineGraph'
import { AnimatedComparingRevenueInfo } from './AnimatedComparingRevenueInfo'
import { AnimatedDot } from './AnimatedDot'
import { AnimatedExpenseReport } from './AnimatedExpenseReport'
import { AnimatedIncomeReport } from './AnimatedIncomeReport'
import { CurveDrawing } from './CurveDrawing'
import { TopListCard } from './TopListCard'

/** The year's result as it has grown, with a cursor whose month the cards follow. */
export function LineGraph({ data }: { data: LineGraphData }) {
  const { width } = useWindowDimensions()
  const { background } = useThemedColors()
  const language = useAppSelector(getLanguage)
  const isDark = useAppSelector(themeSelector) === 'dark'
  const months = data.yearToDateRevenues
  const names = months.map(({ monthShortFormat }) => monthShortFormat)

  const points = normalizeValues(
    months.map(({ month }) => month),
    months.map(({ total }) => total),
    width,
  )
  const { x, month, restingMonth, gesture, moveBy } = useCursor(points)
  const linePath = getBezierCurvePath(points)
  const y = useDerivedValue(() => getYForX(linePath, x.get()))
  const passed = useAnimatedStyle(() => ({ width: x.get() }))

  const color = isDark ? PALETTE.BLUE_80 : PALETTE.BLUE_100
  const { total, yearToDatePercentageVariation } = months[restingMonth]!
  const period = formatPeriod(names, restingMonth, data.year)
  const drawing = { points, initials: names.map(([initial = '']) => initial.toUpperCase()) }

  return (
    <>
      <AnimatedComparingRevenueInfo {...data} currentMonth={month} />
      <GestureHandlerRootView style={styles.canvas}>
        <GestureDetector gesture={gesture}>
          <View style={styles.canvas}>
            <CurveDrawing {...drawing} lineColor={PALETTE.GREY_40} areaColor={PALETTE.GREY_20} />
            <Animated.View style={[styles.passed, { backgroundColor: background }, passed]}>
              <CurveDrawing
                {...drawing}
                lineColor={color}
                areaColor={isDark ? PALETTE.BLUE_60 : PALETTE.BLUE_20}
              />
            </Animated.View>
            <AnimatedDot
              x={x}
              y={y}
              color={color}
              points={points}
              restingMonth={restingMonth}
              description={`${period}: ${formatRevenues(total, language)}`}
              variation={yearToDatePercentageVariation}
              onMove={moveBy}
            />
          </View>
        </GestureDetector>
      </GestureHandlerRootView>
      <AnimatedIncomeReport {...data} currentMonth={month} />
      <AnimatedExpenseReport {...data} currentMonth={month} />
      <TopListCard startDate={String(restingMonth)} />
    </>
  )
}

const styles = StyleSheet.create({
  canvas: { height: CANVAS_HEIGHT },
  passed: {
    position: 'absolute',
    left: 0,
    top: 0,
    height: CANVAS_HEIGHT,
    overflow: 'hidden',
  },
})
