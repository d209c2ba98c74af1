import { scale } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CircleSize, pieSize } from './widgetStyles'

const OUTER_SPACE = scale(1)

/** What draws a pie's ring fills this. */
export const RING = {
  size: pieSize - 2 * OUTER_SPACE,
  thickness: pieSize / 2 - OUTER_SPACE - (CircleSize - scale(2)),
}

type WidgetPieProps = {
  /** Of the disc that the ring lies on. */
  color: string
  ring: ReactNode
  /** Stands in the middle. */
  children: ReactNode
}

/** A ring around a figure. */
export const WidgetPie = ({ color, ring, children }: WidgetPieProps) => (
  <View style={styles.pie}>
    <View style={[styles.disc, { backgroundColor: color }]} />
    {ring}
    <View style={styles.middle}>{children}</View>
  </View>
)

const DISC = 2 * (CircleSize + scale(2))

const styles = StyleSheet.create({
  pie: { width: pieSize, height: pieSize, alignItems: 'center', justifyContent: 'center' },
  disc: { position: 'absolute', width: DISC, height: DISC, borderRadius: DISC / 2 },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
})
