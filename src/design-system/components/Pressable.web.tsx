import { Pressable as ToolkitPressable, type PressableProps, View } from 'react-native'

export type { PressableProps }

/** The toolkit's press target leaves out `hitSlop` in a browser; here a child reaches further. */
export function Pressable({ hitSlop, children, ...props }: PressableProps) {
  if (!hitSlop) return <ToolkitPressable {...props}>{children}</ToolkitPressable>

  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof hitSlop === 'number'
    ? { top: hitSlop, right: hitSlop, bottom: hitSlop, left: hitSlop }
    : hitSlop
  return (
    <ToolkitPressable {...props}>
      {state => (
        <>
          <View
            style={{ position: 'absolute', top: -top, right: -right, bottom: -bottom, left: -left }}
          />
          {typeof children === 'function' ? children(state) : children}
        </>
      )}
    </ToolkitPressable>
  )
}
