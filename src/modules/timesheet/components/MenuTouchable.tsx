/** A press wrapper whose long press opens a menu. */
export { Touchable as MenuTouchable } from '@/components/buttons/Touchable'
