import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs'
import { useTranslate } from '@/i18n/useTranslate'
import { useSegmentedTabs } from '@/navigation/useSegmentedTabs'
import type { Invoice } from '../store/records'
import { InvoiceHistory } from './InvoiceHistory'
import { OrderLinesScreen } from './OrderLinesScreen'

const Tab = createMaterialTopTabNavigator()

/** The invoice's lines and its payments. */
export function InvoiceTabs({ invoice }: { invoice: Invoice }) {
  const translate = useTranslate()
  return (
    <Tab.Navigator {...useSegmentedTabs()}>
      <Tab.Screen name="OrderLines" options={{ title: translate('ORDER_LINES') }}>
        {() => <OrderLinesScreen invoice={invoice} />}
      </Tab.Screen>
      <Tab.Screen name="InvoiceHistory" options={{ title: translate('HISTORY') }}>
        {() => <InvoiceHistory invoice={invoice} />}
      </Tab.Screen>
    </Tab.Navigator>
  )
}
