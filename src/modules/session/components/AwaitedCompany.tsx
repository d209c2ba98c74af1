import { useEffect, useState } from 'react'
import { getNotificationScreen } from '@/modules/notifications/store/notificationsReducer'
import { useAppSelector } from '@/store/hooks'
import type { RootState } from '@/store/rootReducer'
import { selectChosenEmployeeId } from '../store/sessionSelectors'
import { ChangeUserModal } from './ChangeUserModal'

/** Most companies answer before anybody has read what a sheet says. */
const PATIENCE = 500

const selectIsAwaited = (state: RootState) => {
  const employeeId = selectChosenEmployeeId(state)
  return employeeId !== undefined && employeeId === getNotificationScreen(state)?.employeeId
}

/** Shows which company a tapped notification leads to, while that keeps the user waiting. */
export function AwaitedCompany() {
  const isAwaited = useAppSelector(selectIsAwaited)
  const [isLong, setLong] = useState(false)
  useEffect(() => {
    if (!isAwaited) return
    const timer = setTimeout(() => setLong(true), PATIENCE)
    return () => {
      clearTimeout(timer)
      setLong(false)
    }
  }, [isAwaited])
  return <ChangeUserModal isVisible={isLong} onClose={() => setLong(false)} />
}
