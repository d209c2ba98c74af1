import { openFeature, service } from '@/testing/testService'
import { travelsAndExpensesThunks as thunks } from './travelsAndExpensesThunks'

test('a list that the user may not read takes no other with it', async () => {
  const { dispatch, getState } = await openFeature([])
  for (const path of ['order', 'travelExpense/costCategory'])
    await service.rule({ path, status: 403 })
  await dispatch(thunks.requestOrderAndProjectList())
  await dispatch(thunks.requestCurrenciesCostCategoriesAndPaymentTypes({ date: '2025-03-12' }))
  const held = getState().travelsAndExpenses
  expect(held.projectsAndOrders).toContainEqual(expect.objectContaining({ displayName: 'Nybygg' }))
  expect(held).toMatchObject({
    costCategories: [],
    paymentTypes: expect.arrayContaining([expect.objectContaining({ id: 721 })]),
  })
  expect(getState().error.messageKey).toBeUndefined()
})
