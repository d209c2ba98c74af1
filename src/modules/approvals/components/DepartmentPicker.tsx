import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { requestChangeDepartment, requestDepartments } from '../store/voucherApprovalActions'
import { selectVoucherApproval } from '../store/voucherApprovalSelectors'
import { DimensionPicker, type Move } from './DimensionPicker'

export function DepartmentPicker(move: Move) {
  const dispatch = useAppDispatch()
  const { departments, isLoadingDepartments, haveDepartmentsFailed } =
    useAppSelector(selectVoucherApproval)
  const { project, department } = move.posting
  return (
    <DimensionPicker
      {...move}
      options={departments}
      selected={departments.find(({ id }) => id === department?.id)}
      fetching={isLoadingDepartments}
      onRetry={haveDepartmentsFailed ? () => dispatch(requestDepartments()) : undefined}
      forAllText="VOUCHER_APPROVAL_CHANGE_DEPARTMENT"
      warning="VOUCHER_APPROVAL_DEPARTMENT_INFO"
      managerOf={({ departmentManager }) => departmentManager}
      otherManager={project?.projectManager}
      request={requestChangeDepartment}
    />
  )
}
