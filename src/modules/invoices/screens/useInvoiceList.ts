import { type NavigationProp, useNavigation } from '@react-navigation/native'
import type { NativeStackNavigationProp } from '@react-navigation/native-stack'
import type { InvoiceRoutes, OrderRoutes } from '@/navigation/routes'

/**
 * The way on from an order that was sent, to the list where its invoice stands. An order begun on the
 * home screen has no list behind it.
 */
export function useInvoiceList() {
  const navigation = useNavigation<NativeStackNavigationProp<OrderRoutes>>()
  return () => {
    navigation.popTo('OrderListScreen')
    navigation.getParent<NavigationProp<InvoiceRoutes>>()?.navigate('InvoiceList')
  }
}
