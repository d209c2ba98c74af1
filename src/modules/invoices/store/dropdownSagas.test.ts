import { runAction } from '@/store/watch'
import { openFeature, service } from '@/testing/testService'
import { DropdownActions } from './dropdownActions'
import { dropdownSagas } from './dropdownSagas'
import type { Wholesaler } from './records'

const wholesaler: Wholesaler = { id: 6001, name: '', organizationNumber: '900000001' }

test('products come page by page, from the company or a wholesaler', async () => {
  const { getState } = await openFeature([dropdownSagas])
  const counts = () => {
    const { values, temp } = getState().dropdown.products
    return [values.length, temp.length]
  }
  await runAction(DropdownActions.loadProducts())
  expect(counts()).toEqual([20, 0])
  await runAction(DropdownActions.loadProducts({ isLoadMore: true }))
  await runAction(DropdownActions.loadProducts({ isLoadMore: true }))
  expect(counts()).toEqual([44, 0])

  await runAction(DropdownActions.searchProducts({ text: 'Stikkontakt', wholesaler }))
  expect(counts()).toEqual([44, 10])
  await service.requests()
  // Fewer than a page: there is no more, and a single letter finds nothing.
  await runAction(DropdownActions.searchProducts({ text: 'Stikkontakt', isLoadMore: true }))
  expect(counts()).toEqual([44, 10])
  await runAction(DropdownActions.searchProducts({ text: 'S' }))
  expect(counts()).toEqual([44, 0])
  expect(await service.requests()).toEqual([])

  await runAction(DropdownActions.loadProducts({ wholesaler }))
  expect(counts()).toEqual([20, 0])
})
