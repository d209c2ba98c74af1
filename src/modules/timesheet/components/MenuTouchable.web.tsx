import { ignoreRelease } from '@/components/access/ignoreRelease'
import { Touchable, type TouchableProps } from '@/components/buttons/Touchable'

/**
 * A press wrapper whose long press opens a menu. In a browser the key for menus and the mouse's other
 * button open it too; a long press is for hands only.
 */
export function MenuTouchable({ onLongPress, ...props }: TouchableProps) {
  return (
    <div
      style={{ display: 'contents' }}
      onContextMenu={event => {
        event.preventDefault()
        onLongPress?.(event as never)
      }}
    >
      <Touchable
        {...props}
        aria-keyshortcuts="Shift+F10"
        onLongPress={event => {
          ignoreRelease()
          onLongPress?.(event)
        }}
      />
    </div>
  )
}
