import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { whoAmISuccess } from '@/modules/session/store/sessionActions'
import { createTestStore } from '@/store/testStore'
import { useQueryCacheInvalidation } from './useQueryCacheInvalidation'

jest.mock('@/platform/crashReports')

test('an employee is not taken for the one before, be it in the same company', async () => {
  const store = createTestStore({ session: { isLoggedIn: true, companyId: 1, employeeId: 11 } })
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store as never}>{children}</Provider>
  )
  const countReadAgain = () =>
    store.actions.filter(({ type }) => type === 'employeeApi/invalidateTags').length
  await renderHook(useQueryCacheInvalidation, { wrapper })
  expect(countReadAgain()).toBe(1)
  await act(async () => void store.dispatch(whoAmISuccess({ companyId: 1, employeeId: 12 })))
  expect(countReadAgain()).toBe(2)
  await act(async () => void store.dispatch(whoAmISuccess({ companyId: 1, employeeId: 12 })))
  expect(countReadAgain()).toBe(2)
})
