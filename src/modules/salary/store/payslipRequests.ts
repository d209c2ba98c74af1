import { doNetworkRequest, ledgoraApi } from '@/api/client'
import type { ApiEnvelope } from '@/api/types'
import type { Payslip } from './payslipSlice'

const FIELDS =
  'id,number,amount,date,year,version,vacationAllowanceAmount,grossAmount,specifications(amount,salaryType(number)),employee(firstName,lastName)'

type PayslipList = ApiEnvelope<Omit<Payslip, 'taxDeduction'>> & { versionDigest?: string }
type Line = { amount?: number }
export type CompilationRecord = {
  vacationPayBasis: number
  wages: Line[]
  expenses: Line[]
  taxDeductions: Line[]
  mandatoryTaxDeductions: Line[]
}

/** A year's payslips, or the status "not modified" when they are still those of the digest. */
export const getPayslip = (
  employeeId: number | null,
  year: number,
  versionDigest?: string,
  ignoreChecksum = false,
) =>
  doNetworkRequest<PayslipList>(
    'GET',
    {
      url: 'salary/payslip',
      params: {
        employeeId: String(employeeId),
        voucherDateFrom: `${year}-01-01`,
        voucherDateTo: `${year + 1}-01-01`,
        fields: FIELDS,
      },
    },
    { 'If-None-Match': (!ignoreChecksum && versionDigest) || 'no-key' },
    'response',
  )

export const getSalaryCompilation = (employeeId: number | null, year: number) =>
  ledgoraApi.get<ApiEnvelope<CompilationRecord> | undefined>({
    url: 'salary/compilation',
    params: { employeeId: String(employeeId), year: String(year) },
  })
