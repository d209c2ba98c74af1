import { act, renderHook } from '@testing-library/react-native'
import { useNextPage } from './useNextPage'
import { useQueryPages } from './useQueryPages'

const rowsOf = (...ids: number[]) => ids.map(id => ({ id }))

test('the end of a list asks for one page at a time, until one brings nothing', async () => {
  const ends: ((succeeded: boolean) => void)[] = []
  const read = jest.fn(() => new Promise<boolean>(resolve => ends.push(resolve)))
  const end = (succeeded: boolean) => act(async () => ends.pop()?.(succeeded))
  let rows = rowsOf(1, 2)
  const { result, rerender } = await renderHook(() => useNextPage(rows, read))
  const reachEnd = () => result.current()

  reachEnd()
  reachEnd()
  expect(read).toHaveBeenCalledTimes(1)
  await end(false)
  reachEnd()
  expect(read).toHaveBeenCalledTimes(2)
  await end(true)
  rows = [...rows, ...rowsOf(3)]
  await rerender({})
  reachEnd()
  expect(read).toHaveBeenCalledTimes(3)
  await end(true)
  reachEnd()
  expect(read).toHaveBeenCalledTimes(3)

  // As many as before, but of another search.
  rows = rowsOf(7, 8, 9)
  await rerender({})
  reachEnd()
  expect(read).toHaveBeenCalledTimes(4)
})

test('the pages of a cached query follow each other, and another search begins anew', async () => {
  const refetch = jest.fn()
  const states: Record<string, { values?: { id: number }[]; isFetching?: true; isError?: true }> = {
    'a 0': { values: rowsOf(1, 2) },
    'a 1': { isError: true },
    'b 0': { isFetching: true },
  }
  const { result, rerender } = await renderHook(
    ({ search }: { search: string }) => {
      const pages = useQueryPages<{ id: number }>(search)
      const {
        values,
        isFetching = false,
        isError = false,
      } = states[`${search} ${pages.page}`] ?? {}
      const currentData = values && { values }
      return { page: pages.page, ...pages.with({ currentData, isFetching, isError, refetch }) }
    },
    { initialProps: { search: 'a' } },
  )
  const readNext = () => act(async () => result.current.readNext())
  const ids = () => result.current.rows.map(({ id }) => id)

  await readNext()
  expect(ids()).toEqual([1, 2])
  await readNext()
  expect(refetch).toHaveBeenCalledTimes(1)
  states['a 1'] = { values: rowsOf(2, 3) }
  states['a 2'] = { values: [] }
  await rerender({ search: 'a' })
  expect(ids()).toEqual([1, 2, 3])
  await readNext()
  await readNext()
  expect(ids()).toEqual([1, 2, 3])
  expect(result.current.page).toBe(2)

  await rerender({ search: 'b' })
  await readNext()
  expect(ids()).toEqual([])
  states['b 0'] = { values: rowsOf(5) }
  await rerender({ search: 'b' })
  expect(ids()).toEqual([5])
})
