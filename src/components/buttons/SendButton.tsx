import { PALETTE } from '@ldg/loomwright-shared'
import type { StyleProp, ViewStyle } from 'react-native'
import { TEXT } from '@/i18n/texts'
import { Button } from './Button'

/** How long "Sent!" can be read before its form closes, in milliseconds. */
export const READING_TIME = 1000

const SENT_COLOR = { default: PALETTE.GREEN_80, active: PALETTE.GREEN_80 }

type SendButtonProps = {
  status: 'open' | 'sending' | 'sent'
  disabled: boolean
  onPress: () => unknown
  containerStyle?: StyleProp<ViewStyle>
}

/** Sends a form, and says when that is done. */
export const SendButton = ({ status, disabled, onPress, containerStyle }: SendButtonProps) => (
  <Button
    titleKey={status === 'sent' ? TEXT.SENT : TEXT.SEND}
    disabled={disabled}
    loading={status === 'sending'}
    buttonColor={status === 'sent' ? SENT_COLOR : undefined}
    onPress={onPress}
    containerStyle={containerStyle}
  />
)
