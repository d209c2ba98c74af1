import { PALETTE } from '@ldg/loomwright-shared'
import { Switch as PlatformSwitch, type SwitchProps } from 'react-native'

/** The platform's switch, with a white thumb. */
export const Switch = (props: SwitchProps) => (
  <PlatformSwitch thumbColor={PALETTE.WHITE} {...props} />
)
