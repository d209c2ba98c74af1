import { PALETTE } from '@ldg/loomwright-shared'
import { hitSlopFor } from '@/design-system/components/hitSlopFor'
import { Pressable } from '@/design-system/components/Pressable'
import { Path, Svg, type SvgProps } from '@/design-system/vector'
import { Base } from '../theme'

type RadioButtonProps = Pick<SvgProps, 'fill' | 'style'> & {
  checked?: boolean
  isReadOnly?: boolean
  onPress?: () => void
}

const SIZE = Base.sizes.icon

const RING = 'M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0zM4 12a8 8 0 1 0 16 0a8 8 0 1 0-16 0z'
const DOT = 'M7 12a5 5 0 1 0 10 0a5 5 0 1 0-10 0z'

const drawingOf = (path: string) =>
  function RadioButtonDrawing(props: SvgProps) {
    return (
      <Svg width={SIZE} height={SIZE} viewBox="0 0 24 24" {...props}>
        <Path d={path} fillRule="evenodd" />
      </Svg>
    )
  }

const RadioButtonUncheckedIcon = drawingOf(RING)
const RadioButtonCheckedIcon = drawingOf(RING + DOT)

/** The circle of a choice, with a dot in it when it is the chosen one. */
export function RadioButton({
  checked = false,
  isReadOnly = false,
  onPress,
  fill = PALETTE.GREY_100,
  style,
}: RadioButtonProps) {
  const Drawing = checked ? RadioButtonCheckedIcon : RadioButtonUncheckedIcon
  const drawing = <Drawing fill={fill} style={style} />
  // Without an action of its own it leaves the press to what it stands in.
  if (!onPress) return drawing
  return (
    <Pressable
      role="radio"
      aria-checked={checked}
      disabled={isReadOnly}
      hitSlop={hitSlopFor(SIZE)}
      onPress={onPress}
    >
      {drawing}
    </Pressable>
  )
}
