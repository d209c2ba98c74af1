import { FONT_FAMILY, FONT_SIZE, PALETTE, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { useId } from 'react'
import { useWindowDimensions } from 'react-native'
import { Defs, LinearGradient, Path, Stop, Svg, SvgText } from '@/design-system/vector'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { useAppSelector } from '@/store/hooks'
import { type CanvasPoint, createLineAndAreaPath, toPathData } from '../graph/bezierCurve'
import {
  CANVAS_HEIGHT,
  CANVAS_VERTICAL_PADDING,
  LINEGRAPH_DATA_RANGE,
  LINEGRAPH_HEIGHT,
} from '../graph/frame'
import { Guide } from './Guide'

type CurveDrawingProps = {
  points: CanvasPoint[]
  /** One letter for each point. */
  initials: string[]
  lineColor: string
  /** Fades out towards the bottom. */
  areaColor: string
}

const INITIALS_BASELINE = LINEGRAPH_DATA_RANGE + CANVAS_VERTICAL_PADDING + SPACING.SM

/** The whole graph without its cursor. */
export function CurveDrawing({ points, initials, lineColor, areaColor }: CurveDrawingProps) {
  const { width } = useWindowDimensions()
  const { subtext } = useThemedColors()
  const isDark = useAppSelector(themeSelector) === 'dark'
  const fade = useId()
  const { linePath, areaPath } = createLineAndAreaPath(points)
  return (
    <Svg
      width={width}
      height={CANVAS_HEIGHT}
      viewBox={`0 ${-CANVAS_VERTICAL_PADDING} ${width} ${CANVAS_HEIGHT}`}
    >
      <Defs>
        <LinearGradient
          id={fade}
          gradientUnits="userSpaceOnUse"
          x1={0}
          y1={0}
          x2={0}
          y2={LINEGRAPH_HEIGHT}
        >
          <Stop offset={0} stopColor={areaColor} />
          <Stop offset={1} stopColor={areaColor} stopOpacity={0} />
        </LinearGradient>
      </Defs>
      {points.map(({ x }) => (
        <Guide key={x} x={x} color={isDark ? PALETTE.DETAIL : PALETTE.BLUE_20} />
      ))}
      {points.map(({ x }, month) => (
        <SvgText
          key={x}
          x={x - SPACING.XXS}
          y={INITIALS_BASELINE}
          fill={subtext}
          fontFamily={FONT_FAMILY}
          fontSize={FONT_SIZE.XXS}
        >
          {initials[month]}
        </SvgText>
      ))}
      <Path d={toPathData(areaPath)} fill={`url(#${fade})`} />
      <Path
        d={toPathData(linePath)}
        fill="none"
        stroke={lineColor}
        strokeWidth={SPACING.XXS}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
}
