import { renderHook } from '@testing-library/react-native'
import { useDeepCompareEffect } from './useDeepCompareEffect'

it('runs again only when a dependency has changed in content', async () => {
  const effect = jest.fn()
  const { rerender } = await renderHook(
    (day: number) => useDeepCompareEffect(effect, [{ entry: { day } }]),
    { initialProps: 1 },
  )
  await rerender(1)
  expect(effect).toHaveBeenCalledTimes(1)
  await rerender(2)
  expect(effect).toHaveBeenCalledTimes(2)
})
