import { StyleSheet, View } from 'react-native'
import Sortable from 'react-native-sortables'
import { useEntryText } from '@/components/hooks/useEntryText'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import type { TextEntry } from '@/i18n/texts'

// Only screen readers need them, and the text table has no entries for them.
const MOVE: TextEntry = { no: 'Flytt', en: 'Move', textChecked: false }
const UP: TextEntry = { no: 'Flytt opp', en: 'Move up', textChecked: false }
const DOWN: TextEntry = { no: 'Flytt ned', en: 'Move down', textChecked: false }

const STEPS: Record<string, number> = { up: -1, down: 1, ArrowUp: -1, ArrowDown: 1 }

type DragHandleProps = {
  /** What it moves. */
  name: string
  color: string
  isReadOnly: boolean
  /** Up or down by one, for who can't drag. */
  onMove: (step: number) => void
}

/** Drags a row of a list. The arrow keys and screen readers move it too. */
export function DragHandle({ name, color, isReadOnly, onMove }: DragHandleProps) {
  const textOf = useEntryText()
  const move = (action: string) => {
    const step = STEPS[action]
    if (step && !isReadOnly) onMove(step)
    return !!step
  }
  return (
    <Sortable.Handle mode={isReadOnly ? 'non-draggable' : 'draggable'}>
      <View
        testID="drag-icon"
        accessible
        role="button"
        aria-label={`${textOf(MOVE)}, ${name}`}
        aria-disabled={isReadOnly}
        tabIndex={0}
        accessibilityActions={[
          { name: 'up', label: textOf(UP) },
          { name: 'down', label: textOf(DOWN) },
        ]}
        onKeyDown={event => {
          if (move(event.nativeEvent.key)) event.preventDefault()
        }}
        onAccessibilityAction={({ nativeEvent }) => move(nativeEvent.actionName)}
        style={styles.handle}
      >
        <Icon
          iconSet="MaterialCommunityIcons"
          name="drag-horizontal-variant"
          size={Base.sizes.icon}
          color={color}
        />
      </View>
    </Sortable.Handle>
  )
}

const styles = StyleSheet.create({ handle: { paddingVertical: Base.spacing.sm } })
