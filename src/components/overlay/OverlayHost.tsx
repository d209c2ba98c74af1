import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { PortalHost, PortalProvider } from 'react-native-teleport'
import { useOverlaysLocked } from './lock'
import { useOpenOverlays } from './openOverlays'
import { outOfReach } from './outOfReach'

export const OVERLAY_HOST = 'overlays'

/** Draws sheets, dialogs and full-screen modals above all routes. Stands once, around the navigator. */
export function OverlayHost({ children }: { children: ReactNode }) {
  const isLocked = useOverlaysLocked()
  const isCovered = useOpenOverlays().length > 0
  return (
    <PortalProvider>
      <View style={styles.routes} {...outOfReach(isCovered)}>
        {children}
      </View>
      <View
        // The host keeps its size while it is hidden, for what it holds is laid out by it.
        style={[StyleSheet.absoluteFill, isLocked && styles.hidden]}
        pointerEvents={isLocked ? 'none' : 'box-none'}
        {...outOfReach(isLocked)}
      >
        <PortalHost name={OVERLAY_HOST} style={StyleSheet.absoluteFill as object} />
      </View>
    </PortalProvider>
  )
}

const styles = StyleSheet.create({ routes: { flex: 1 }, hidden: { opacity: 0 } })
