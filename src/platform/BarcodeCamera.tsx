import { CameraView } from 'expo-camera'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { prepareBarcodeReader } from './barcodeReader'
import { useFocusOnTap } from './useFocusOnTap'

type BarcodeCameraProps = {
  /** Told the same code again and again while it is in sight. */
  onCode: (code: string) => void
  /** The device has no camera that can be used. */
  onFailure: () => void
  style?: StyleProp<ViewStyle>
}

const settings = { barcodeTypes: ['ean13' as const] }

prepareBarcodeReader()

/** The back camera, reading EAN-13 codes for as long as it is drawn. */
export default function BarcodeCamera({ onCode, onFailure, style }: BarcodeCameraProps) {
  const [focus, refocus] = useFocusOnTap()
  return (
    <View style={style} onTouchEnd={refocus}>
      <CameraView
        facing="back"
        // Where there is one, the camera that changes by itself between wide angle and telephoto.
        selectedLens="AVCaptureDeviceTypeBuiltInDualCamera"
        ratio="4:3"
        autofocus={focus}
        barcodeScannerSettings={settings}
        onBarcodeScanned={({ data }) => {
          if (data) onCode(data)
        }}
        onMountError={onFailure}
        style={StyleSheet.absoluteFill}
      />
    </View>
  )
}
