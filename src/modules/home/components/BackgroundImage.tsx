import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Picture } from '@/components/theme/Picture'
import { selectPermissions } from '@/modules/session/store/permissionsReducer'
import { useAppSelector } from '@/store/hooks'
import { selectSupportedModulesCount } from '../store/homeSelectors'
import { useImages } from '../useImages'

/** A home screen with a single module has a picture of it behind its content. */
export function BackgroundImage({ children }: { children: ReactNode }) {
  const name = useBackground()
  return (
    <View style={styles.area}>
      {name && <Picture name={name} contentFit="cover" style={StyleSheet.absoluteFill} />}
      {children}
    </View>
  )
}

function useBackground() {
  const images = useImages()
  const rights = useAppSelector(selectPermissions)
  const count = useAppSelector(selectSupportedModulesCount)
  if (rights.hasCameraAccessOnly) return images.camera_only_access
  if (count !== 1) return undefined
  if (rights.hasTimesheetModuleAccess) return images.timesheet.background
  if (rights.hasSalaryModuleAccess) return images.payslip.background
  if (rights.hasTravelExpenseModuleAccess) return images.travel_expense.background
  if (rights.hasInvoicingModuleAccess) return images.invoice.background
  if (rights.hasApprovalModuleAccess) return images.approvals.background
  if (rights.hasProjectModuleAccess) return images.project.background
  return undefined
}

const styles = StyleSheet.create({ area: { flex: 1 } })
