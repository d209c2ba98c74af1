import { PALETTE } from '@ldg/loomwright-shared'
import { useIsFocused } from '@react-navigation/native'
import { Suspense, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { TEXT } from '@/i18n/texts'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { openSettingsDialog, permissionTypes } from '@/navigation/openSettingsDialog'
import { useAppSelector } from '@/store/hooks'
import { BackButton } from '../buttons/BackButton'
import { useCameraPermission } from '../hooks/useCameraPermission'
import { useEntryText } from '../hooks/useEntryText'
import { useIsForeground } from '../hooks/useIsForeground'
import { lazyPart } from '../layout/lazyPart'
import { CameraNotAllowed } from '../media/CameraNotAllowed'
import { Overlay } from '../overlay/Overlay'
import { Base } from '../theme'

const BarcodeCamera = lazyPart(() => import('@/platform/BarcodeCamera'), 'default')

export type ScannerModalProps = {
  isVisible: boolean
  onBarCodeScanned: (code: string) => void
  onCancel: () => void
}

/** A camera over the whole screen that reports the EAN-13 codes it sees. */
export function ScannerModal({ isVisible, onBarCodeScanned, onCancel }: ScannerModalProps) {
  const language = useAppSelector(getLanguage)
  const textOf = useEntryText()
  const insets = useSafeAreaInsets()
  const isFocused = useIsFocused()
  const isForeground = useIsForeground()
  const [status, isAsking] = useCameraPermission()
  const [hasCamera, setHasCamera] = useState(true)
  const isAllowed = hasCamera && status === 'granted'

  return (
    <Overlay isVisible={isVisible} onEscape={onCancel} label={textOf(TEXT.CAMERA)}>
      {progress => (
        <Animated.View
          style={[
            styles.screen,
            { opacity: progress, paddingTop: insets.top, paddingBottom: insets.bottom },
          ]}
        >
          {isAllowed || isAsking ? (
            <View style={styles.picture}>
              {isAllowed && isVisible && isFocused && isForeground && (
                <Suspense>
                  <BarcodeCamera
                    onCode={onBarCodeScanned}
                    onFailure={() => setHasCamera(false)}
                    style={styles.camera}
                  />
                </Suspense>
              )}
              <View style={styles.back}>
                <BackButton goBack={onCancel} />
              </View>
            </View>
          ) : (
            <CameraNotAllowed
              goBack={onCancel}
              handlePermissions={() => openSettingsDialog(language, permissionTypes.CAMERA)}
            />
          )}
        </Animated.View>
      )}
    </Overlay>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PALETTE.BLACK },
  picture: { flex: 1, justifyContent: 'center' },
  // The shape of the camera's picture, which is thus seen whole.
  camera: { width: '100%', maxHeight: '100%', aspectRatio: 3 / 4 },
  back: { position: 'absolute', top: Base.spacing.md, left: Base.spacing.md },
})
