export { Button } from './Button'
export { Touchable } from './Touchable'
