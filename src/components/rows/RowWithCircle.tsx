import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Base, Mixins } from '../theme'
import { Row, type RowProps } from './Row'

/** How wide the circle is. */
export const CIRCLE = Mixins.scale(48)

type RowWithCircleProps = RowProps & {
  /** A mark, or a control of its own. */
  circle: ReactNode
}

/** A row with a circle at its left edge. */
export const RowWithCircle = ({ circle, style, ...row }: RowWithCircleProps) => (
  <View>
    <Row {...row} style={[styles.row, style]} />
    {/* Beside the row, not in it: a control in a control can't be reached. */}
    <View pointerEvents="box-none" style={styles.circle}>
      {circle}
    </View>
  </View>
)

const styles = StyleSheet.create({
  row: {
    paddingLeft: CIRCLE + 2 * Base.spacing.sm,
    paddingRight: Base.spacing.xs,
    paddingVertical: Base.spacing.sm,
  },
  circle: {
    position: 'absolute',
    left: Base.spacing.md + Base.spacing.sm,
    top: 0,
    bottom: 0,
    justifyContent: 'center',
  },
})
