import { ActivityIndicator, View } from 'react-native'
import { decorative } from '@/components/access/decorative'
import { Switch } from '@/components/inputs/Switch'
import { Text } from '@/components/layout/Text'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT, type TextKey } from '@/i18n/texts'
import { settingsStyles } from './settingsStyles'

type SettingSwitchProps = {
  title: TextKey
  description: TextKey
  accessibilityLabel: string
  accessibilityHint?: string
  value: boolean
  disabled?: boolean
  isLoading?: boolean
  onChange: (value: boolean) => void
}

/** A setting that is on or off, and what it does. */
export function SettingSwitch({
  title,
  description,
  accessibilityLabel,
  accessibilityHint,
  value,
  disabled = false,
  isLoading = false,
  onChange,
}: SettingSwitchProps) {
  const { text, text_light, primary, switchColor, timesheet } = useOldThemedColors()
  return (
    <View style={disabled && settingsStyles.disabled}>
      <View style={settingsStyles.row}>
        <Text textKey={TEXT[title]} style={[settingsStyles.title, { color: text }]} />
        {isLoading ? (
          <ActivityIndicator {...decorative} size="small" color={timesheet.primary} />
        ) : (
          <Switch
            accessibilityLabel={accessibilityLabel}
            accessibilityHint={accessibilityHint}
            value={value}
            disabled={disabled}
            onValueChange={onChange}
            trackColor={{ true: primary, false: switchColor.false }}
          />
        )}
      </View>
      <Text
        textKey={TEXT[description]}
        style={[settingsStyles.description, { color: text_light }]}
      />
    </View>
  )
}
