import { Suspense, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { lazyPart } from '@/components/layout/lazyPart'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'

const FallbackLoader = lazyPart(() => import('@/components/media/FallbackLoader'), 'FallbackLoader')

/** Restoring takes a blink on most phones; an animation that only flashes up would disturb. */
const PATIENCE = 500

/** Stands while the stored state is restored. */
export default function LoadingScreen() {
  const colors = useOldThemedColors()
  const [isSlow, setSlow] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setSlow(true), PATIENCE)
    return () => clearTimeout(timer)
  }, [])

  return (
    <View style={[styles.screen, { backgroundColor: colors.background }]}>
      {isSlow && (
        <Suspense>
          <FallbackLoader />
        </Suspense>
      )}
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1 } })
