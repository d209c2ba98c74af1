import { useEffect, useState } from 'react'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { getState } from '@/store/handle'
import { SERVER_FORMAT, today } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import type { Customer } from '../store/records'

type NewOrderForm = {
  /** Whose it is: another company has other customers. */
  employeeId: number | null
  customer?: Customer
  orderDate: string
  dueDate: string
  reference: string
  comment: string
}

const IN_TWO_WEEKS = 14

/** Forms that were refused after their user had left them. Their screens may be gone. */
const refused = new Set<NewOrderForm>()

function openForm(): NewOrderForm {
  const employeeId = getEmployeeId(getState())
  return (
    [...refused].find(form => form.employeeId === employeeId) ?? {
      employeeId,
      orderDate: today(),
      dueDate: dayjs().add(IN_TWO_WEEKS, 'day').format(SERVER_FORMAT),
      reference: '',
      comment: '',
    }
  )
}

/** The form of a new order. It begins with what was refused, wherever that was typed. */
export function useNewOrder() {
  const [first] = useState(openForm)
  const [form, setForm] = useState(first)
  // This form has it now. Whoever closes it gives up its input.
  useEffect(() => void refused.delete(first), [first])
  return {
    form,
    change: (part: Partial<NewOrderForm>) => setForm(current => ({ ...current, ...part })),
    /** Leaves the input to the next form. */
    passOn: () => void refused.add(form),
  }
}
