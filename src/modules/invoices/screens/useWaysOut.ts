import { type NavigationProp, useNavigation } from '@react-navigation/native'
import type { NativeStackNavigationProp } from '@react-navigation/native-stack'
import { useEffect } from 'react'
import { useHardwareBackPress } from '@/components/hooks/useHardwareBackPress'
import type { InvoiceRoutes, OrderRoutes } from '@/navigation/routes'

/** How the user leaves the order; not at all while it is being saved or sent. */
export function useWaysOut(isBusy: boolean) {
  const navigation = useNavigation<NativeStackNavigationProp<OrderRoutes>>()
  useHardwareBackPress(() => {}, isBusy)
  useEffect(() => navigation.setOptions({ gestureEnabled: !isBusy }), [navigation, isBusy])
  return {
    goBack: () => navigation.goBack(),
    /** The invoice stands in the other list. An order begun on the home screen has no list behind it. */
    leaveToInvoices: () => {
      navigation.popTo('OrderListScreen')
      navigation.getParent<NavigationProp<InvoiceRoutes>>()?.navigate('InvoiceList')
    },
  }
}
