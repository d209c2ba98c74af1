import type { ComponentType } from 'react'
import { Path, Svg, type SvgProps } from '../vector'
import { ICON_PATHS } from './iconPaths'

export type IconKey = keyof typeof ICON_PATHS

export type IconDrawingProps = Omit<SvgProps, 'viewBox' | 'children'>

const drawingOf = (path: string) =>
  function IconDrawing(props: IconDrawingProps) {
    return (
      <Svg {...props} viewBox="0 -960 960 960">
        <Path d={path} />
      </Svg>
    )
  }

export const ICON_KEYS = Object.keys(ICON_PATHS) as IconKey[]

/** The single-colour drawings by what they show. */
export const ICONS = Object.fromEntries(
  ICON_KEYS.map(key => [key, drawingOf(ICON_PATHS[key])]),
) as Record<IconKey, ComponentType<IconDrawingProps>>
