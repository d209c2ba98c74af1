import { NavigationRouteContext } from '@react-navigation/native'
import { useContext } from 'react'
import { useRetry } from './reopening'

type RetryProps = { readAgain: () => void }

/** `useRetry` for as long as it is drawn. Outside of a screen, to which nobody returns, it does nothing. */
export function Retry(props: RetryProps) {
  return useContext(NavigationRouteContext) ? <RetryOnScreen {...props} /> : null
}

function RetryOnScreen({ readAgain }: RetryProps) {
  useRetry(readAgain)
  return null
}
