import { useIsFocused, useNavigation } from '@react-navigation/native'
import {
  type ComponentType,
  type ReactElement,
  Suspense,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useState,
} from 'react'
import { tellNetworkOut } from '@/api/contact'
import { selectIsLocked } from '@/modules/session/store/sessionSelectors'
import { urgently } from '@/platform/urgent'
import { getState } from '@/store/handle'
import { isOutOfReach, RETRY_PAUSE } from '@/utils/loadPatiently'
import { addScript, fetchAhead } from './fetchAhead'
import { NavigationService } from './navigationService'

type Loading = { Screen?: ComponentType; failure?: { reason: unknown } }

/**
 * A screen whose script is fetched and run when it is first shown, or before that, once the app has
 * nothing else to do. React's own `lazy` would keep a screen back for 300 ms, however quickly its script
 * came. The screen that a module begins with comes with its navigator instead, which names it by
 * `getComponent`.
 */
export function lazyScreen<Name extends string>(
  load: () => Promise<Record<Name, ComponentType>>,
  name: Name,
): ComponentType {
  let known: ComponentType | undefined
  const fetch = async () => {
    known ??= (await load())[name]
  }
  addScript(fetch)

  return function LazyScreen() {
    const navigation = useNavigation()
    const isFocused = useIsFocused()
    const [{ Screen, failure }, setLoading] = useState<Loading>({ Screen: known })
    const [tries, setTries] = useState(0)

    const fail = useEffectEvent((reason: unknown) => {
      if (!isOutOfReach(reason)) setLoading({ failure: { reason } })
      if (!isOutOfReach(reason) || !isFocused) return
      tellNetworkOut()
      // The next press tries again. Where nothing lies behind, or only what is locked, time does.
      if (navigation.canGoBack() && !selectIsLocked(getState())) NavigationService.goBack()
      else setTimeout(() => setTries(tries + 1), RETRY_PAUSE)
    })
    useEffect(() => {
      if (Screen) return
      urgently(fetch()).then(() => setLoading({ Screen: known }), fail)
    }, [Screen, isFocused, tries])

    useLayoutEffect(() => {
      if (!Screen && isFocused) return NavigationService.awaitScreen()
    }, [Screen, isFocused])
    // The user sees something of it from now on.
    useEffect(() => {
      if (!Screen) return
      NavigationService.trackNavigation()
      void fetchAhead()
    }, [Screen])

    if (failure) throw failure.reason
    return Screen ? <Screen /> : null
  }
}

/** For a navigator whose screens wait for something by themselves. */
export const screenLayout = ({ children }: { children: ReactElement }) => (
  <Suspense>{children}</Suspense>
)
