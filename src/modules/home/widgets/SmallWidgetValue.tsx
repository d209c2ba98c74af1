import { useThemedColors } from '@ldg/loomwright-shared'
import { View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { FittingText } from '@/design-system/components/FittingText'
import { BaseWidget, type BaseWidgetProps } from './BaseWidget'
import { baseWidgetStyles } from './widgetStyles'

type SmallWidgetValueProps = BaseWidgetProps & { value: string; subtitle: string }

/** A small card with one figure, and what it counts. */
export function SmallWidgetValue({ value, subtitle, ...card }: SmallWidgetValueProps) {
  const styles = baseWidgetStyles(useThemedColors())
  return (
    <BaseWidget size="small" {...card}>
      <View>
        <FittingText style={styles.value}>{value}</FittingText>
        <Text style={styles.subtitle}>{subtitle}</Text>
      </View>
    </BaseWidget>
  )
}
