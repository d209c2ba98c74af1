import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import type { TravelDetails, TravelExpense } from '../store/records'
import { travelsAndExpensesThunks } from '../store/travelsAndExpensesThunks'

type Marks = Pick<TravelDetails, 'isForeignTravel' | 'isDayTrip'>

/**
 * Writes on a travel, while its per diem is being worked out, that it goes abroad or lasts a day: the
 * service needs to know for its rates. Whoever leaves without saving leaves it marked as before.
 */
export function useTravelMarks({ id, travelDetails }: TravelExpense) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const employeeId = useAppSelector(getEmployeeId)
  const [owner] = useState(employeeId)
  const lastWrite = useRef<Promise<unknown>>(Promise.resolve())
  const isTouched = useRef(false)

  /** One after the other, so that the last one holds. */
  const write = (marks: Marks) => {
    isTouched.current = true
    const change = { id, data: { travelDetails: marks } }
    const request = () => dispatch(travelsAndExpensesThunks.updateTravelExpense(change)).unwrap()
    const writing = lastWrite.current.then(request)
    lastWrite.current = writing.catch(() => undefined)
    return writing
  }

  const restore = useEffectEvent(() => {
    // Another account, which a notification may have led to, can't reach this report.
    if (!isTouched.current || employeeId !== owner) return
    const { isForeignTravel, isDayTrip } = travelDetails ?? {}
    write({ isForeignTravel: Boolean(isForeignTravel), isDayTrip: Boolean(isDayTrip) }).catch(
      () => undefined,
    )
  })
  useEffect(() => navigation.addListener('beforeRemove', () => restore()), [navigation])

  return {
    write,
    /** The marks belong to what has been saved. */
    keep: () => {
      isTouched.current = false
    },
  }
}
