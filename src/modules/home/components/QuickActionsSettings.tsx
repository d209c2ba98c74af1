import { FONT_WEIGHT, scale } from '@ldg/loomwright-shared'
import { ScrollView, StyleSheet, View } from 'react-native'
import { Switch } from '@/components/inputs/Switch'
import { Text } from '@/components/layout/Text'
import { FullScreenModal } from '@/components/modals/FullScreenModal'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { type QuickActionOption, selectQuickActionOptions } from '../quickActions'
import { homeActions } from '../store/homeActions'
import { QuickActionCircle } from './QuickActionItem'

type QuickActionsSettingsProps = { visible: boolean; onClose: () => void }

/** Every quick action that the user may have, each with a switch. */
export function QuickActionsSettings({ visible, onClose }: QuickActionsSettingsProps) {
  const options = useAppSelector(selectQuickActionOptions)
  return (
    <FullScreenModal visible={visible} titleTextKey={TEXT.QUICK_ACTIONS} onClose={onClose}>
      <ScrollView contentContainerStyle={styles.list}>
        {options.map(option => (
          <QuickActionsSettingsItem key={option.id} {...option} />
        ))}
      </ScrollView>
    </FullScreenModal>
  )
}

function QuickActionsSettingsItem({
  id,
  icon,
  title,
  description,
  accessibilityHint,
  isActive,
}: QuickActionOption & { isActive: boolean }) {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const colors = useOldThemedColors()
  const employeeId = useAppSelector(getEmployeeId)

  const toggle = () => {
    if (employeeId !== null) dispatch(homeActions.activateQuickAction(id, !isActive, employeeId))
  }

  return (
    <View style={styles.row}>
      <QuickActionCircle icon={icon} />
      <View style={styles.texts}>
        <Text style={[styles.title, { color: colors.text }]}>{translate(title)}</Text>
        <Text style={[styles.description, { color: colors.text_light }]}>
          {translate(description)}
        </Text>
      </View>
      <Switch
        accessibilityLabel={translate(title)}
        accessibilityHint={translate(accessibilityHint)}
        value={isActive}
        onValueChange={toggle}
        trackColor={colors.switchColor}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: Base.spacing.md, paddingVertical: Base.spacing.xs },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: Base.spacing.xs },
  texts: { flex: 1, marginHorizontal: Base.spacing.md },
  title: { fontSize: Base.fonts.s, fontWeight: FONT_WEIGHT.MEDIUM },
  description: { marginTop: Base.spacing.xxs, fontSize: Base.fonts.xs, lineHeight: scale(17) },
})
