/*
 * Shows a card with a switch in its header and foldable content below. The switch holds no state
 * of its own: turning it dispatches an action, and the value that comes back through the selector
 * moves the switch, changes the title and opens or closes the fold together.
 */
import { SPACING } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Switch } from '@/components/inputs/Switch'
import { Fold } from '@/components/layout/Fold'
import { Text } from '@/components/layout/Text'
import { Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT, type TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { ACTIONS } from '../../store/actions'
import { isPlantActivatedSelector } from '../../store/timesheetSelectors'

type CollapsibleProps = {
  /** While the plant is on. */
  showTextKey: TextKey
  /**
   * While the plant is off.
   */
  hideTextKey: TextKey
  /**
   * Applied last, so it can override the card's own padding, corners and background.
   */
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** The card that switches the plant on and off, and folds away what is shown of it. */
export function Collapsible({ showTextKey, hideTextKey, style, children }: CollapsibleProps) {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const colors = useOldThemedColors()
  const employeeId = useAppSelector(getEmployeeId)
  const isActivated = useAppSelector(isPlantActivatedSelector)
  // The keys are named after the state, not after what the text says: Plant passes HIDE_PLANT as
  // showTextKey, so the title of an open card offers to hide it.
  const textKey = isActivated ? showTextKey : hideTextKey

  // Gets the value that the switch is asked to take, not the one it has. The click is tracked
  // first, then the choice is stored together with the employee's id.
  const turn = (isOn: boolean) => {
    trackClick({ label: 'turn plant', action: isOn ? 'on' : 'off' })
    dispatch(ACTIONS.setIsPlantActivated(employeeId, isOn))
  }

  // The children are handed to the fold in both states, so what their parent does, such as running
  // hooks and timers, doesn't stop when the card is closed.
  return (
    <View style={[styles.card, { backgroundColor: colors.plant.module }, style]}>
      <View style={styles.header}>
        <Text textKey={TEXT[textKey]} style={[styles.title, { color: colors.text }]} />
        <View testID="Touchable">
          <Switch
            testID="DarkModeSetting"
            accessibilityLabel={translate('PLANT_TITLE')}
            value={isActivated}
            onValueChange={turn}
            trackColor={{ true: colors.primary, false: colors.switchColor.false }}
          />
        </View>
      </View>
      <Fold isOpen={isActivated}>{children}</Fold>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { borderRadius: 7, padding: SPACING.MD },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { flexShrink: 1, fontSize: Mixins.scale(14) },
})
