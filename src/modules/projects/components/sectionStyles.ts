import { StyleSheet } from 'react-native'
import { Base } from '@/components/theme'

export const sectionStyles = StyleSheet.create({
  content: { minHeight: 4 * Base.spacing.lg },
})
