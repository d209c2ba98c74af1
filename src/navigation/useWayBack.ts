import { useNavigation, usePreventRemove } from '@react-navigation/native'
import { useUnsaved } from './unsaved'

/**
 * While `isGuarded`, every way back out of a screen leads to `onBack`: the header's arrow, and the
 * phone's own, which is Android's key, a swipe from the edge or a browser's button. It asks what becomes
 * of the input, and leaves by `useLeave`, which nothing holds up.
 */
export function useWayBack(isGuarded: boolean, onBack: () => void) {
  const navigation = useNavigation()
  useUnsaved(isGuarded)
  usePreventRemove(isGuarded, ({ data: { action } }) => {
    if (['GO_BACK', 'POP'].includes(action.type)) onBack()
    else navigation.dispatch(action)
  })
}
