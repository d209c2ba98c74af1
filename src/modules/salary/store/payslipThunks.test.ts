import axios, { AxiosError } from 'axios'
import { createTestStore } from '@/testing/testStore'
import type { WageYearData } from './payslipSlice'
import { PayslipThunks } from './payslipThunks'

const WAGES = {
  vacationPayBasis: 9,
  wages: [{}, { amount: 250 }],
  expenses: [],
  taxDeductions: [{ amount: 70 }],
  mandatoryTaxDeductions: [],
}
const payslip = (number: number) => ({
  id: number,
  number,
  specifications: [
    { amount: 1000, salaryType: { number: '950' } },
    { amount: 200, salaryType: { number: '6000' } },
    { amount: 500, salaryType: { number: '0950' } },
  ],
})
const held = { year: '2025', payslips: [payslip(1)], versionDigest: 'old' } as never as WageYearData

let list: { status: number; data?: object }
let compilation: { status: number; data?: object }
let digest: unknown

axios.defaults.adapter = async config => {
  const isList = config.url?.includes('salary/payslip')
  if (isList) digest = config.headers.get('If-None-Match')
  const answer = { statusText: '', headers: {}, config, ...(isList ? list : compilation) } as never
  if ((isList ? list : compilation).status >= 400)
    throw new AxiosError('Refused', 'ERR_BAD_REQUEST', config, {}, answer)
  return answer
}

async function read(wageData: Record<string, WageYearData>, ignoreChecksum?: boolean) {
  const store = createTestStore({
    session: { employeeId: 7, companyId: 1, isLoggedIn: true },
    encrypted: { sessionToken: 'token' },
    payslip: { wageData },
  })
  await store.dispatch(PayslipThunks.requestPayslips({ year: 2025, ignoreChecksum }) as never)
  const isChecked = store.actions.some(({ type }) => type === 'HOME:SET_LAST_PAYSLIP_CHECKED_DATE')
  return { entry: store.getState().payslip.wageData['2025'], isChecked }
}

beforeEach(() => {
  list = { status: 200, data: { values: [3, 11, 7].map(payslip), versionDigest: 'new' } }
  compilation = { status: 200, data: { value: WAGES } }
})

test('a year that is read anew', async () => {
  const { entry, isChecked } = await read({})
  expect(digest).toBe('no-key')
  expect(isChecked).toBe(true)
  expect(entry?.payslips.map(({ number }) => number)).toEqual([11, 7, 3])
  expect(entry?.payslips[0]?.taxDeduction).toBe(1200)
  expect(entry).toMatchObject({
    year: '2025',
    versionDigest: 'new',
    wageCompilation: { wagesAmount: 250, expensesAmount: 0, deductionsAmount: 70 },
  })
})

test('a year that has not changed keeps its payslips and gets its new sums', async () => {
  list = { status: 304 }
  const { entry, isChecked } = await read({ 2025: held })
  expect(digest).toBe('old')
  expect(isChecked).toBe(false)
  expect(entry).toMatchObject({ ...held, wageCompilation: { vacationPayBasis: 9 } })
})

test('an answer without a list is not taken for the whole year the next time', async () => {
  list = { status: 200, data: {} }
  const { entry } = await read({ 2025: held })
  expect(entry?.payslips).toEqual([])
  await read({ 2025: entry! })
  expect(digest).toBe('no-key')
})

test('a refresh asks for everything, and a failure half-way leaves the year as it was', async () => {
  compilation = { status: 500, data: {} }
  const { entry, isChecked } = await read({ 2025: held }, true)
  expect(digest).toBe('no-key')
  expect(isChecked).toBe(false)
  expect(entry).toBe(held)
})
