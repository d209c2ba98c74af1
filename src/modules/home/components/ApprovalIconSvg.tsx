import { Path, Rect, Svg, type SvgProps } from '@/design-system/vector'

/** An approval stamp. */
export function ApprovalIconSvg(props: SvgProps) {
  return (
    <Svg width={48} height={48} viewBox="0 0 48 48" {...props}>
      <Path
        d="M24 5a7 7 0 0 1 7 7c0 4-3 6-3 10v4h-8v-4c0-4-3-6-3-10a7 7 0 0 1 7-7z"
        fill="#419ED3"
      />
      <Path d="M12 26h24a4 4 0 0 1 4 4v5H8v-5a4 4 0 0 1 4-4z" fill="#419ED3" fillOpacity={0.3} />
      <Rect x={8} y={38} width={32} height={4} rx={2} fill="#419ED3" />
    </Svg>
  )
}
