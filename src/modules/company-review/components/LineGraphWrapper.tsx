import {
  BORDER_RADIUS,
  FONT_SIZE,
  scale,
  Skeleton,
  SPACING,
  useThemedColors,
} from '@ldg/loomwright-shared'
import { Suspense } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { lazyPart } from '@/components/layout/lazyPart'
import { Text } from '@/components/layout/Text'
import { Picture } from '@/components/theme/Picture'
import { TEXT } from '@/i18n/texts'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { useAppSelector } from '@/store/hooks'
import { CANVAS_HEIGHT, GRAPHIC_HORIZONTAL_PADDING, GRAPHIC_VERTICAL_PADDING } from '../graph/frame'
import { useGetDataForLineGraph } from '../graph/useGetDataForLineGraph'

// Gestures and animations are for this view alone.
const LineGraph = lazyPart(() => import('./LineGraph'), 'LineGraph')

/** The year so far: its graph, or what stands in its place. */
export function LineGraphWrapper() {
  const { width } = useWindowDimensions()
  const data = useGetDataForLineGraph()
  const numberOfMonths = data.yearToDateRevenues.length

  const placeholder = <Skeleton style={styles.placeholder} />
  if (data.isLoading) return placeholder
  // One month alone has no curve.
  if (data.isEmpty || numberOfMonths < 2) return <EmptyState />
  return (
    <Suspense fallback={placeholder}>
      {/* Its cursor belongs to these points. */}
      <LineGraph key={`${width} ${numberOfMonths}`} data={data} />
    </Suspense>
  )
}

function EmptyState() {
  const { subtext } = useThemedColors()
  const isDark = useAppSelector(themeSelector) === 'dark'
  return (
    <View style={styles.empty}>
      <Picture
        name={isDark ? 'empty_line_graph_darkmode' : 'empty_line_graph'}
        style={styles.picture}
      />
      <Text textKey={TEXT.EMPTY_STATE_LINE_GRAPH} style={[styles.text, { color: subtext }]} />
    </View>
  )
}

const styles = StyleSheet.create({
  placeholder: {
    height: CANVAS_HEIGHT,
    marginHorizontal: GRAPHIC_HORIZONTAL_PADDING,
    marginVertical: GRAPHIC_VERTICAL_PADDING,
    borderRadius: BORDER_RADIUS.XS,
  },
  empty: { alignItems: 'center', marginTop: SPACING.XXL, marginHorizontal: SPACING.MD },
  picture: { width: '100%', height: scale(152) },
  text: {
    marginTop: SPACING.MD,
    marginBottom: SPACING.XXL,
    fontSize: FONT_SIZE.XS,
    textAlign: 'center',
  },
})
