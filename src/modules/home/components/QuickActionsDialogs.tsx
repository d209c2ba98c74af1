import { Suspense } from 'react'
import { useToday } from '@/components/hooks/useToday'
import { lazyPart } from '@/components/layout/lazyPart'

const EditEntryModal = lazyPart(
  () => import('@/modules/timesheet/components/EditEntryModal'),
  'EditEntryModal',
)
const StopWatchModal = lazyPart(
  () => import('@/modules/timesheet/components/StopWatchModal'),
  'StopWatchModal',
)
const CreateOrderModal = lazyPart(
  () => import('@/modules/invoices/components/CreateOrderModal'),
  'CreateOrderModal',
)

export type QuickActionDialog = 'invoice' | 'stopWatch' | 'hours'

type QuickActionsDialogsProps = { dialog?: QuickActionDialog; onClose: () => void }

/** What some quick actions open above the home screen. */
export function QuickActionsDialogs({ dialog, onClose }: QuickActionsDialogsProps) {
  const today = useToday()
  return (
    <Suspense>
      <EditEntryModal isVisible={dialog === 'hours'} onClose={onClose} />
      <StopWatchModal currentDate={today} isVisible={dialog === 'stopWatch'} onClose={onClose} />
      <CreateOrderModal isVisible={dialog === 'invoice'} fromQuickActions onClose={onClose} />
    </Suspense>
  )
}
