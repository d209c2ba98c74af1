import { PALETTE } from '@ldg/loomwright-shared'
import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import type { TextEntry } from '@/i18n/texts'
import { useEntryText } from '../hooks/useEntryText'
import { Text } from '../layout/Text'
import { Icon } from '../media/Icon'
import { Overlay } from '../overlay/Overlay'
import { Base, Colors, Mixins } from '../theme'

type ConfirmModalProps = {
  visible: boolean
  message: TextEntry
  /** The message has been seen: time to hide it again and to move on. */
  onShow?: () => void
}

/** Long enough to read a word or two. */
const READING_TIME = 600

/** A short message over the whole screen that confirms what was done. Only its caller takes it away. */
export function ConfirmModal({ visible, message, onShow }: ConfirmModalProps) {
  const textOf = useEntryText()
  const [isShown, setShown] = useState(false)
  if (isShown && !visible) setShown(false)

  const seen = useEffectEvent(() => onShow?.())
  useEffect(() => {
    if (!isShown) return
    const timer = setTimeout(() => seen(), READING_TIME)
    return () => clearTimeout(timer)
  }, [isShown])

  return (
    <Overlay isVisible={visible} onShown={() => setShown(true)} label={textOf(message)}>
      {progress => (
        <Animated.View style={[styles.screen, { opacity: progress }]}>
          <Text textKey={message} style={styles.message} />
          <Icon
            iconSet="MaterialIcons"
            name="check-box"
            size={Mixins.scale(34)}
            color={PALETTE.WHITE}
          />
        </Animated.View>
      )}
    </Overlay>
  )
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: Base.spacing.md,
    gap: Base.spacing.md,
    backgroundColor: Colors.OLD_DEFAULT_COLORS.backdrop,
  },
  message: { color: PALETTE.WHITE, fontSize: Mixins.scale(30), textAlign: 'center' },
})
