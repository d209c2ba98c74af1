/** The stack of the routes that carry no header: the phone's own. */
export { createNativeStackNavigator as createStackNavigator } from '@react-navigation/native-stack'
