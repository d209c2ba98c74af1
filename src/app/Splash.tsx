import { useEffect } from 'react'
import { StyleSheet, useColorScheme, View } from 'react-native'
import { getOldThemedColors } from '@/components/theme/themedColors'
import { bootstrapApp } from '@/modules/session/store/sessionActions'
import { hideSplash } from '@/platform/splash'
import { useAppDispatch } from '@/store/hooks'

/** Stands while the app starts up, and starts it. */
export function Splash() {
  const dispatch = useAppDispatch()
  // The app's own theme is applied only by the start-up.
  const { background } = getOldThemedColors(useColorScheme() ?? undefined)

  useEffect(() => {
    dispatch(bootstrapApp())
    return hideSplash
  }, [dispatch])

  return <View style={[styles.screen, { backgroundColor: background }]} />
}

const styles = StyleSheet.create({ screen: { flex: 1 } })
