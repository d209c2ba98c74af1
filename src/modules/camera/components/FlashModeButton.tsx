import { ICONS } from '@ldg/loomwright-shared'
import type { FlashMode } from '@/platform/PhotoCamera'
import { trackClick } from '@/utils/analytics'
import { FLASH } from '../texts'
import { RoundButton, roundIcon } from './RoundButton'

const NEXT = { off: 'on', on: 'auto', auto: 'off' } as const
const FLASH_ICONS = { off: ICONS.FlashOffIcon, on: ICONS.FlashOnIcon, auto: ICONS.FlashAutoIcon }

type FlashModeButtonProps = { mode: FlashMode; onChange: (mode: FlashMode) => void }

export function FlashModeButton({ mode, onChange }: FlashModeButtonProps) {
  const FlashIcon = FLASH_ICONS[mode]
  return (
    <RoundButton
      label={FLASH[mode]}
      onPress={() => {
        trackClick({ label: 'camera', action: 'changed_flash_mode' })
        onChange(NEXT[mode])
      }}
    >
      <FlashIcon {...roundIcon} />
    </RoundButton>
  )
}
