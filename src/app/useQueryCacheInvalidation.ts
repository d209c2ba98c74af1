import { useEffect } from 'react'
import { employeeApiUtil } from '@/modules/home/store/employeeApi'
import { bankApiUtil } from '@/modules/salary/store/bankApi'
import { vacationApiUtil } from '@/modules/salary/store/vacationApi'
import { getCompanyId, getIsLoggedIn } from '@/modules/session/store/sessionSelectors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'

/** Lets the cached queries of one company read again for the next. */
export function useQueryCacheInvalidation() {
  const dispatch = useAppDispatch()
  const companyId = useAppSelector(getCompanyId)
  const isLoggedIn = useAppSelector(getIsLoggedIn)

  useEffect(() => {
    if (!isLoggedIn) return
    dispatch(
      vacationApiUtil.invalidateTags([
        'VacationActivityId',
        'Allocated',
        'ActualVacationDays',
        'WorkingHours',
        'CompanyHolidays',
      ]),
    )
    dispatch(bankApiUtil.invalidateTags(['BankAgreements']))
    dispatch(employeeApiUtil.invalidateTags(['RemunerationType']))
  }, [dispatch, companyId, isLoggedIn])
}
