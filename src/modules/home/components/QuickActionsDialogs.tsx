import { FullScreenModal } from '@/components/FullScreenModal'
import { TEXT } from '@/i18n/texts'

export type QuickActionDialog = 'invoice' | 'stopWatch' | 'hours'

type QuickActionsDialogsProps = { dialog?: QuickActionDialog; onClose: () => void }

/** What some quick actions open above the home screen. */
export function QuickActionsDialogs({ dialog, onClose }: QuickActionsDialogsProps) {
  return (
    <>
      <FullScreenModal
        visible={dialog === 'invoice'}
        titleTextKey={TEXT.CREATE_ORDER}
        onClose={onClose}
      />
      <FullScreenModal
        visible={dialog === 'stopWatch'}
        titleTextKey={TEXT.STOPWATCH}
        onClose={onClose}
      />
      <FullScreenModal
        visible={dialog === 'hours'}
        titleTextKey={TEXT.LOG_HOUR}
        onClose={onClose}
      />
    </>
  )
}
