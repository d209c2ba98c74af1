import { Path } from '../vector'

type LineProps = { d: string; stroke: string; strokeWidth: number }

/** A line with round ends and corners. */
export const Line = (props: LineProps) => (
  <Path {...props} fill="none" strokeLinecap="round" strokeLinejoin="round" />
)
