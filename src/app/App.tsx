import { Text } from 'react-native'
import { config } from '../config'

export function App() {
  return <Text>{config.SERVER_URL}</Text>
}
