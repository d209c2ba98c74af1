import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { getState } from '@/store/handle'
import { useAppDispatch } from '@/store/hooks'
import type { TravelDetails, TravelExpense } from '../store/records'
import { travelsAndExpensesThunks } from '../store/travelsAndExpensesThunks'
import { writeInTurn } from '../store/writeInTurn'

type Marks = Pick<TravelDetails, 'isForeignTravel' | 'isDayTrip'>

const currentEmployee = () => getEmployeeId(getState())

/**
 * Writes on a travel, while its per diem is being worked out, that it goes abroad or lasts a day: the
 * service needs to know for its rates. Whoever leaves without saving leaves it marked as before.
 */
export function useTravelMarks({ id, travelDetails }: TravelExpense) {
  const dispatch = useAppDispatch()
  const [owner] = useState(currentEmployee)
  const isTouched = useRef(false)

  const send = (marks: Marks) => {
    const change = { id, data: { travelDetails: marks } }
    return dispatch(travelsAndExpensesThunks.updateTravelExpense(change)).unwrap()
  }
  const write = (marks: Marks) => {
    isTouched.current = true
    return writeInTurn(id, () => send(marks))
  }
  /** Saves what the marks belong to. From then on they stay. */
  const save = (marks: Marks, request: () => Promise<unknown>) => {
    isTouched.current = true
    return writeInTurn(id, async () => {
      await send(marks)
      await request()
      isTouched.current = false
    })
  }

  const restore = useEffectEvent(() => {
    if (!isTouched.current) return
    const { isForeignTravel, isDayTrip } = travelDetails ?? {}
    const marks = { isForeignTravel: Boolean(isForeignTravel), isDayTrip: Boolean(isDayTrip) }
    writeInTurn(id, async () => {
      // They may have been saved on the way out. Another account can't reach this report.
      if (isTouched.current && currentEmployee() === owner) await send(marks)
    }).catch(() => undefined)
  })
  useEffect(() => () => restore(), [])

  return { write, save }
}
