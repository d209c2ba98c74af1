import { PALETTE } from '@ldg/loomwright-shared'
import { Switch as PlatformSwitch, type SwitchProps } from 'react-native'
import { isStrayTap } from '../access/secondTap'

/** The platform's switch, with a white thumb. A phone moves it by itself, whoever has taken the tap. */
export const Switch = ({ onValueChange, ...props }: SwitchProps) => (
  <PlatformSwitch
    thumbColor={PALETTE.WHITE}
    {...props}
    onValueChange={value => (isStrayTap() ? undefined : onValueChange?.(value))}
  />
)
