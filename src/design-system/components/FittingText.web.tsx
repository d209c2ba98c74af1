import { useEffect, useLayoutEffect, useRef } from 'react'
import type { TextInstance } from 'react-native'
import { Text, type TextProps } from './Text'

function fit(line: HTMLElement) {
  line.style.fontSize = ''
  // To a fraction of a point: a line that lacks one loses its last letters.
  const text = document.createRange()
  text.selectNodeContents(line)
  const share = line.getBoundingClientRect().width / text.getBoundingClientRect().width
  // A line that isn't laid out yet has no width at all.
  if (share > 0 && share < 1) {
    line.style.fontSize = `${Math.floor(parseFloat(getComputedStyle(line).fontSize) * share)}px`
  }
}

/** One line whose letters shrink until it fits the width; the toolkit does it on phones alone. */
export function FittingText(props: TextProps) {
  const ref = useRef<TextInstance>(null)

  // Without a list of dependencies, since any drawing can change the room or the text.
  useLayoutEffect(() => fit(ref.current as unknown as HTMLElement))

  // What opens above the screen is laid out only after it was drawn, and a window can be resized.
  useEffect(() => {
    const line = ref.current as unknown as HTMLElement
    const observer = new ResizeObserver(() => requestAnimationFrame(() => fit(line)))
    observer.observe(line)
    return () => observer.disconnect()
  }, [])

  return <Text {...props} ref={ref} numberOfLines={1} />
}
