import { SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { useRef, useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { TEXT } from '@/i18n/texts'
import { useEntryText } from '../hooks/useEntryText'
import { ScannerModal } from '../modals/ScannerModal'
import { Base, Mixins } from '../theme'
import { Icon } from './Icon'

export type CameraScannerProps = {
  onCameraOpened: () => void
  /** Tells whether the code was enough to choose by. */
  onCodeScanned: (code: string) => Promise<boolean>
  onCancel: () => void
}

/** Lets the camera's picture be seen for a moment once its code is read. */
const DELAY = 250

/** The button beside a search field that finds a product by its barcode. */
export function CameraScanner({ onCameraOpened, onCodeScanned, onCancel }: CameraScannerProps) {
  const colors = useThemedColors()
  const textOf = useEntryText()
  const [isOpen, setOpen] = useState(false)
  // The camera reads a code for as long as it sees it.
  const lastCode = useRef('')
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined)

  const open = () => {
    onCameraOpened()
    clearTimeout(closing.current)
    closing.current = undefined
    lastCode.current = ''
    setOpen(true)
  }
  const read = (code: string) => {
    if (code !== lastCode.current) void onCodeScanned(code)
    lastCode.current = code
    closing.current ??= setTimeout(() => setOpen(false), DELAY)
  }

  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={textOf(TEXT.CAMERA)}
        onPress={open}
        style={[styles.button, { backgroundColor: colors.input.background }]}
      >
        <Icon
          iconSet="MaterialCommunityIcons"
          name="barcode-scan"
          size={Base.sizes.icon}
          color={colors.text}
        />
      </Pressable>
      <ScannerModal
        isVisible={isOpen}
        onBarCodeScanned={read}
        onCancel={() => {
          onCancel()
          setOpen(false)
        }}
      />
    </>
  )
}

const styles = StyleSheet.create({
  button: {
    width: Mixins.scale(56),
    height: Mixins.scale(56),
    borderRadius: Mixins.scale(4),
    alignItems: 'center',
    justifyContent: 'center',
    marginLeft: Mixins.scale(-8),
    marginRight: SPACING.MD,
  },
})
