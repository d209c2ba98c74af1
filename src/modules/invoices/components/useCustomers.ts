import { useState } from 'react'
import { useQueryPages } from '@/components/hooks/useQueryPages'
import { useSettled } from '@/components/hooks/useSettled'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { useGetCustomersQuery } from '../store/customerApi'
import type { Customer } from '../store/records'

type Options = { initialPage?: number; initialQuery?: string; fields?: string }

/** In milliseconds: long enough to type the next letter. */
const TYPING = 400

/** The company's customers, page by page, as the service finds them. */
export function useCustomers({ initialPage = 0, initialQuery = '', fields }: Options = {}) {
  const employeeId = useAppSelector(getEmployeeId)
  const [typed, setTyped] = useState(initialQuery)
  const query = useSettled(typed, TYPING)
  const isTyping = typed !== query

  const pages = useQueryPages<Customer>(query, initialPage)
  const answer = useGetCustomersQuery({ page: pages.page, query, fields, employeeId })
  const { rows, readNext } = pages.with(answer)
  return {
    customerList: rows.filter(({ id }) => id),
    isLoading: answer.isLoading,
    isFetching: answer.isFetching || isTyping,
    hasFailed: answer.isError,
    loadNextPage: () => {
      if (!isTyping) readNext()
    },
    handleSearch: (text = '') => setTyped(text),
  }
}
