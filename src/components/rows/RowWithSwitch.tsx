import { scale, useThemedColors } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import type { TextEntry } from '@/i18n/texts'
import { decorative } from '../access/decorative'
import { useEntryText } from '../hooks/useEntryText'
import { Switch } from '../inputs/Switch'
import { Text } from '../layout/Text'
import { Base, Colors } from '../theme'

type RowWithSwitchProps = {
  labelKey?: TextEntry
  description?: string
  icon?: ReactNode
  value?: boolean
  onChange?: (value: boolean) => void
  isReadOnly?: boolean
  /** A spinner in place of the switch. */
  isLoading?: boolean
  testID?: string
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

export function RowWithSwitch({
  labelKey,
  description,
  icon,
  value,
  onChange,
  isReadOnly = false,
  isLoading = false,
  testID,
  style,
  textStyle,
}: RowWithSwitchProps) {
  const colors = useThemedColors()
  const textOf = useEntryText()
  return (
    <View style={[styles.row, { backgroundColor: colors.surface }, style]}>
      <View style={styles.texts}>
        <View style={styles.heading}>
          {icon}
          <Text
            textKey={labelKey}
            style={[styles.label, { color: colors.text }, !!icon && styles.afterIcon, textStyle]}
          />
        </View>
        {!!description && (
          <Text numberOfLines={1} style={[styles.description, { color: colors.subtext }]}>
            {description}
          </Text>
        )}
      </View>
      {isLoading ? (
        <ActivityIndicator {...decorative} color={colors.primary} />
      ) : (
        <Switch
          accessibilityLabel={textOf(labelKey)}
          testID={testID}
          value={value}
          onValueChange={onChange}
          disabled={isReadOnly}
          trackColor={{ true: colors.primary, false: Colors.OLD_PALETTE.GRAY_300 }}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: scale(64),
    paddingVertical: Base.spacing.xs,
    paddingHorizontal: Base.spacing.md,
    borderRadius: scale(4),
  },
  texts: { flexShrink: 1, marginRight: Base.spacing.xs },
  heading: { flexDirection: 'row', alignItems: 'center' },
  label: { flexShrink: 1, fontSize: scale(14) },
  afterIcon: { marginLeft: Base.spacing.md },
  description: { marginTop: Base.spacing.xxs, fontSize: Base.fonts.xs, fontWeight: '300' },
})
