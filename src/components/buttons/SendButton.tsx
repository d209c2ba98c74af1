import { PALETTE } from '@ldg/loomwright-shared'
import { useEffect, useEffectEvent, useState } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { TEXT } from '@/i18n/texts'
import { Button } from './Button'

/** How long "Sent!" can be read. */
const READING_TIME = 1000
const SENT_COLOR = { default: PALETTE.GREEN_80, active: PALETTE.GREEN_80 }

type SendButtonProps = {
  disabled: boolean
  /** Its failure, which the client tells, gives the user another try. */
  onSend: () => Promise<unknown>
  /** Called once the user has read that it is sent. */
  onSent: () => void
  containerStyle?: StyleProp<ViewStyle>
}

/** Sends a form once, and says when it has. */
export function SendButton({ disabled, onSend, onSent, containerStyle }: SendButtonProps) {
  const [status, setStatus] = useState<'open' | 'sending' | 'sent'>('open')

  const leave = useEffectEvent(onSent)
  useEffect(() => {
    if (status !== 'sent') return
    const timer = setTimeout(() => leave(), READING_TIME)
    return () => clearTimeout(timer)
  }, [status])

  const send = async () => {
    if (status !== 'open') return
    setStatus('sending')
    setStatus(
      await onSend().then(
        () => 'sent' as const,
        () => 'open' as const,
      ),
    )
  }
  return (
    <Button
      titleKey={status === 'sent' ? TEXT.SENT : TEXT.SEND}
      disabled={disabled}
      loading={status === 'sending'}
      buttonColor={status === 'sent' ? SENT_COLOR : undefined}
      onPress={send}
      containerStyle={containerStyle}
    />
  )
}
