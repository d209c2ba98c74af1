import { createNativeStackNavigator } from '@react-navigation/native-stack'
import type { BankRoutes } from '@/navigation/routes'
import { BalanceScreen } from './BalanceScreen'

const Stack = createNativeStackNavigator<BankRoutes>()

export function BankNavigator() {
  return (
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="BalanceScreen" component={BalanceScreen} />
    </Stack.Navigator>
  )
}
