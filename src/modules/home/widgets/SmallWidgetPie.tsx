import { View } from 'react-native'
import { BaseWidget, type BaseWidgetProps } from './BaseWidget'
import { pieChartStyles } from './widgetStyles'

/** A small card with a pie in its middle. */
export function SmallWidgetPie({ children, ...card }: BaseWidgetProps) {
  return (
    <BaseWidget size="small" {...card}>
      <View style={pieChartStyles.figure}>{children}</View>
    </BaseWidget>
  )
}
