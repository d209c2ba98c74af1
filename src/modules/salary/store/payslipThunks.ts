import { HttpStatus } from '@/api/httpStatus'
import { homeActions } from '@/modules/home/store/homeActions'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { createAppAsyncThunk } from '@/store/createAppAsyncThunk'
import { type CompilationRecord, getPayslip, getSalaryCompilation } from './payslipRequests'
import type { Payslip, WageCompilation, WageYearData } from './payslipSlice'

type Amount = { amount?: number }
const sumOf = (lines: Amount[]) => lines.reduce((sum, { amount = 0 }) => sum + amount, 0)

/** The salary types under which tax is withheld. */
const TAX_TYPES = ['950', '6000']

const processListResponse = (payslips: Omit<Payslip, 'taxDeduction'>[]): Payslip[] =>
  payslips
    .map(payslip => ({
      ...payslip,
      taxDeduction: sumOf(
        payslip.specifications.filter(({ salaryType }) => TAX_TYPES.includes(salaryType.number)),
      ),
    }))
    .sort((a, b) => a.number - b.number)
    .reverse()

const processCompilationResponse = (record: CompilationRecord): WageCompilation => ({
  vacationPayBasis: record.vacationPayBasis,
  wagesAmount: sumOf(record.wages),
  expensesAmount: sumOf(record.expenses),
  deductionsAmount: sumOf(record.taxDeductions),
  mandatoryTaxDeductionsAmount: sumOf(record.mandatoryTaxDeductions),
})

type PayslipsRequest = {
  year: number
  /** Asks for the whole list, also when it should be the one that is held. */
  ignoreChecksum?: boolean
}

/** Reads a year's payslips and what they come to. */
const requestPayslips = createAppAsyncThunk(
  'RECEIVE_PAYSLIPS_REQUESTED',
  async (
    { year, ignoreChecksum }: PayslipsRequest,
    { dispatch, getState },
  ): Promise<WageYearData | undefined> => {
    const employeeId = getEmployeeId(getState())
    const held = getState().payslip.wageData[year]
    const list = await getPayslip(employeeId, year, held?.versionDigest, ignoreChecksum)
    // The service would refuse it to the account that is in by now, and the user would read of that.
    if (getEmployeeId(getState()) !== employeeId) throw new Error('The employee has left')
    const compilation = await getSalaryCompilation(employeeId, year)

    const isUnchanged = list.status === HttpStatus.NOT_MODIFIED
    const values = list.data?.values
    const payslips = isUnchanged ? held?.payslips : processListResponse(values ?? [])
    if (!payslips) throw new Error('Nothing was held of the year that has not changed')
    if (!isUnchanged && employeeId !== null)
      dispatch(homeActions.setLastPayslipCheckedDate(employeeId))
    if (!compilation?.value) return undefined
    return {
      year: String(year),
      payslips,
      wageCompilation: processCompilationResponse(compilation.value),
      // Beside an answer without a list it would keep the year empty for good.
      ...((isUnchanged || values) && {
        versionDigest: list.data?.versionDigest ?? held?.versionDigest,
      }),
    }
  },
  { newest: ({ year }) => year },
)

export const PayslipThunks = { requestPayslips }
