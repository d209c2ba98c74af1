import {
  type ComponentRef,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import type { ScrollView } from 'react-native'
import { scrolledByKeys } from '@/components/access/scrolledByKeys'
import { usePrevious } from '@/components/hooks/usePrevious'
import { useAppSelector } from '@/store/hooks'
import { HOUR_HEIGHT_COMPACT } from '../gridSizes'
import { defaultStartTimeSelector, selectIsRefreshing } from '../store/timesheetSelectors'

/** Shortly before the time at which the employee's day begins. */
export function useStartOfDay() {
  const [hours = 8] = useAppSelector(defaultStartTimeSelector).split(':').map(Number)
  return (((hours + 23) % 24) + 0.75) * HOUR_HEIGHT_COMPACT
}

/** Opens an hour grid at this height, and comes back to it when the height changes or after a refresh. */
export function useGridScroll(top: number) {
  const ref = useRef<ComponentRef<typeof ScrollView>>(null)
  const [contentOffset] = useState({ x: 0, y: top })
  useLayoutEffect(() => ref.current?.scrollTo({ y: top, animated: false }), [top])

  const isRefreshing = useAppSelector(selectIsRefreshing)
  const wasRefreshing = usePrevious(isRefreshing)
  const comeBack = useEffectEvent(() => ref.current?.scrollTo({ y: top, animated: true }))
  useEffect(() => {
    if (wasRefreshing && !isRefreshing) comeBack()
  }, [wasRefreshing, isRefreshing])

  return { ref, contentOffset, ...scrolledByKeys }
}
