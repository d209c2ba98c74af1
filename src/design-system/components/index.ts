export { Icon } from './Icon'
export { Text } from './Text'
