import { useState } from 'react'
import type { ApiEnvelope } from '@/api/types'
import { withPage } from '@/utils/arrays'

/** What a cached query's own hook gives. */
type Answer<Row> = {
  currentData?: ApiEnvelope<Row>
  isFetching: boolean
  isError: boolean
  refetch: () => unknown
}

/**
 * The pages of a cached query, one behind the other:
 *
 *     const pages = useQueryPages<Customer>(query)
 *     const answer = useGetCustomersQuery({ page: pages.page, query })
 *     const { rows, readNext } = pages.with(answer)
 *
 * `readNext` is for the `onEndReached` of the list, and keeps the rules of `useNextPage`. Another
 * `search` begins anew, with nothing to show until its first page is there.
 */
export function useQueryPages<Row extends { id: number }>(search: unknown, firstPage = 0) {
  const [held, setHeld] = useState({ search, page: firstPage, rows: [] as Row[] })
  const { page, rows: before } = held.search === search ? held : { page: 0, rows: [] }

  return {
    page,
    with: ({ currentData, isFetching, isError, refetch }: Answer<Row>) => {
      const { values = [] } = currentData ?? {}
      const rows = withPage(before, values)
      const readNext = () => {
        if (isFetching) return
        if (isError) void refetch()
        else if (values.length > 0) setHeld({ search, page: page + 1, rows })
      }
      return { rows, readNext }
    },
  }
}
