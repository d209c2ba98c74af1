import { themedColors } from '@/design-system/colors'
import { oldThemedColors } from './Colors'

export const getOldThemedColors = (theme?: string) =>
  theme === 'dark' ? oldThemedColors.dark : oldThemedColors.light

export const getThemedColors = (theme?: string) =>
  theme === 'dark' ? themedColors.dark : themedColors.light
