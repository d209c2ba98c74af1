import { Icon, PALETTE, scale, SPACING } from '@ldg/loomwright-shared'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Overlay } from '@/components/overlay/Overlay'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { ProgressBar } from './ProgressBar'

/** How far a report has come on its way to the approver. */
export type DeliveryStatus = 'open' | 'sending' | 'delivered'

type ConfirmationModalProps = {
  status: DeliveryStatus
  /** The user has seen that the report is delivered. */
  onSuccess: () => void
}

/** In milliseconds: how long the bar is seen at least, and then the confirmation. */
const SHORTEST_SENDING = 1500
const READING_TIME = 1500

/** A bar while a report is being sent, and "Delivered!" over the whole screen once it is. */
export function ConfirmationModal({ status, onSuccess }: ConfirmationModalProps) {
  const translate = useTranslate()
  const startedAt = useRef(0)
  const [isConfirming, setConfirming] = useState(false)
  const finish = useEffectEvent(onSuccess)

  useEffect(() => {
    if (status === 'sending') startedAt.current = Date.now()
    if (status !== 'delivered') return
    const wait = Math.max(0, startedAt.current + SHORTEST_SENDING - Date.now())
    const timers = [
      setTimeout(() => setConfirming(true), wait),
      setTimeout(() => finish(), wait + READING_TIME),
    ]
    return () => {
      timers.forEach(clearTimeout)
      setConfirming(false)
    }
  }, [status])

  return (
    <>
      {status !== 'open' && <ProgressBar style={styles.bar} />}
      <Overlay isVisible={isConfirming} label={translate('DELIVERED')}>
        {progress => (
          <Animated.View style={[styles.panel, { opacity: progress }]}>
            <Icon
              iconType="CheckCircleIcon"
              width={scale(40)}
              height={scale(40)}
              fill={PALETTE.GREY_100}
            />
            <Text role="status" textKey={TEXT.DELIVERED} style={styles.text} />
          </Animated.View>
        )}
      </Overlay>
    </>
  )
}

const styles = StyleSheet.create({
  bar: { height: SPACING.XXS },
  panel: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: PALETTE.GREEN_40,
  },
  text: { marginTop: scale(44), fontSize: Base.fonts.l, color: PALETTE.GREY_100 },
})
