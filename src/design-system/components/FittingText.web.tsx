import { useLayoutEffect, useRef } from 'react'
import type { TextInstance } from 'react-native'
import { Text, type TextProps } from './Text'

/** One line whose letters shrink until it fits the width; the toolkit does it on phones alone. */
export function FittingText(props: TextProps) {
  const ref = useRef<TextInstance>(null)

  // Without a list of dependencies, since any drawing can change the room or the text.
  useLayoutEffect(() => {
    const line = ref.current as unknown as HTMLElement
    line.style.fontSize = ''
    const share = line.clientWidth / line.scrollWidth
    // A line that isn't laid out yet has no width at all.
    if (share > 0 && share < 1) {
      line.style.fontSize = `${Math.floor(parseFloat(getComputedStyle(line).fontSize) * share)}px`
    }
  })

  return <Text {...props} ref={ref} numberOfLines={1} />
}
