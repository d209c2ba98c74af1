/*
 * Wraps the toolkit's Pressable for browsers: an invisible child view widens the area that takes
 * presses, and a key handler lets the space key operate radios and checkboxes.
 */
import {
  Pressable as ToolkitPressable,
  type PressableProps,
  View,
  type ViewProps,
} from 'react-native'

export type { PressableProps }

/** The toolkit's press target, with the reach and the space key that it lacks in a browser. */
export function Pressable({ hitSlop, children, ...props }: PressableProps) {
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof hitSlop === 'number'
    ? { top: hitSlop, right: hitSlop, bottom: hitSlop, left: hitSlop }
    : (hitSlop ?? {})
  // Negative offsets push the view past the edges: a hitSlop of 8 becomes -8 on each side,
  // reaching 8 beyond the target.
  const reach = { top: -top, right: -right, bottom: -bottom, left: -left }

  const pressOnSpace: ViewProps['onKeyDown'] = event => {
    const { key, repeat } = event.nativeEvent as unknown as KeyboardEvent
    // Buttons answer it by themselves.
    if (key !== ' ' || (props.role !== 'radio' && props.role !== 'checkbox')) return
    // Otherwise the browser would scroll the page. A held key sends repeated events, of which only
    // the first counts as a press.
    event.preventDefault()
    if (!repeat && !props.disabled) props.onPress?.(event as never)
  }

  return (
    <ToolkitPressable {...props} onKeyDown={pressOnSpace}>
      {state => (
        <>
          {hitSlop ? <View style={[{ position: 'absolute' }, reach]} /> : null}
          {typeof children === 'function' ? children(state) : children}
        </>
      )}
    </ToolkitPressable>
  )
}
