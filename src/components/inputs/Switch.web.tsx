import { PALETTE } from '@ldg/loomwright-shared'
import { Switch as PlatformSwitch, type SwitchProps } from 'react-native'

/** A browser has a colour of its own for the thumb of a switch that is on. */
const thumb = { thumbColor: PALETTE.WHITE, activeThumbColor: PALETTE.WHITE } as SwitchProps

/** The label lets a finger press beside the switch, which is small. */
export const Switch = (props: SwitchProps) => (
  <label style={{ display: 'flex', padding: 12, margin: -12 }}>
    <PlatformSwitch {...thumb} {...props} />
  </label>
)
