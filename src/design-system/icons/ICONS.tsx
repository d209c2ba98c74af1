import type { ComponentType } from 'react'
import type { ColorValue } from 'react-native'
import { ICON_PATHS } from './iconPaths'
import { VectorDrawing, type VectorDrawingProps } from './VectorDrawing'

export type IconKey = keyof typeof ICON_PATHS

export type IconDrawingProps = Omit<VectorDrawingProps, 'viewBox' | 'shapes' | 'covers'> & {
  fill?: ColorValue
  fillRule?: 'evenodd' | 'nonzero'
}

const drawingOf = (path: string) =>
  function IconDrawing({ fill, fillRule, ...props }: IconDrawingProps) {
    return <VectorDrawing {...props} viewBox="0 -960 960 960" shapes={[{ path, fill, fillRule }]} />
  }

export const ICON_KEYS = Object.keys(ICON_PATHS) as IconKey[]

/** The single-colour drawings by what they show. */
export const ICONS = Object.fromEntries(
  ICON_KEYS.map(key => [key, drawingOf(ICON_PATHS[key])]),
) as Record<IconKey, ComponentType<IconDrawingProps>>
