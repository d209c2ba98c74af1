import { useAppSelector } from '@/store/hooks'
import { requestChangeDepartment } from '../store/voucherApprovalActions'
import { selectVoucherApproval } from '../store/voucherApprovalSelectors'
import { DimensionPicker, type Move } from './DimensionPicker'

export function DepartmentPicker(move: Move) {
  const { departments, isLoadingDepartments } = useAppSelector(selectVoucherApproval)
  const { project, department } = move.posting
  return (
    <DimensionPicker
      {...move}
      options={departments}
      selected={departments.find(({ id }) => id === department?.id)}
      fetching={isLoadingDepartments}
      forAllText="VOUCHER_APPROVAL_CHANGE_DEPARTMENT"
      warning="VOUCHER_APPROVAL_DEPARTMENT_INFO"
      managerOf={({ departmentManager }) => departmentManager}
      otherManager={project?.projectManager}
      request={requestChangeDepartment}
    />
  )
}
