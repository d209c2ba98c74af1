import { Touchable, type TouchableProps } from '@/components/buttons/Touchable'

/** The finger that has opened a menu is still to be lifted: no press on what stands below it now. */
function ignoreRelease() {
  const ignore = (event: Event) => event.stopPropagation()
  document.addEventListener('click', ignore, { capture: true, once: true })
  const end = () => document.removeEventListener('click', ignore, { capture: true })
  document.addEventListener('pointerdown', end, { capture: true, once: true })
}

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
