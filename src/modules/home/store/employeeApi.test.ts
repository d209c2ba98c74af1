import { configureStore } from '@reduxjs/toolkit'
import { ledgoraApi } from '@/api/client'
import { employeeApi } from './employeeApi'

afterEach(() => jest.useRealTimers())

const monthly = { latestSalary: { remunerationType: 'MONTHLY_WAGE' } }

test.each([
  ['an open employment', [{ id: 1, endDate: '', ...monthly }], 'MONTHLY_WAGE'],
  ['one that ends tomorrow', [{ id: 1, endDate: '2026-03-12', ...monthly }], 'MONTHLY_WAGE'],
  ['one that ends today', [{ id: 1, endDate: '2026-03-11', ...monthly }], null],
  ['no employment', [], null],
  ['a first one without a salary', [{ id: 1 }, { id: 2, ...monthly }], null],
])('the remuneration of %s', async (_, values, type) => {
  jest.useFakeTimers({ now: new Date(2026, 2, 11, 9), doNotFake: ['queueMicrotask', 'nextTick'] })
  jest.spyOn(ledgoraApi, 'get').mockResolvedValue({ values })
  const store = configureStore({
    reducer: { employeeApi: employeeApi.reducer },
    middleware: getDefault => getDefault().concat(employeeApi.middleware),
  })
  const { data } = await store.dispatch(employeeApi.endpoints.getRemunerationType.initiate({}))
  expect(data).toBe(type)
})
