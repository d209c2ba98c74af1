import { Suspense, useEffect, useState } from 'react'
import { useToday } from '@/components/hooks/useToday'
import { lazyPart } from '@/components/layout/lazyPart'
import { whenIdle } from '@/platform/idle'
import { useAppSelector } from '@/store/hooks'
import { selectQuickActionOptions } from '../quickActions'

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
  const isWanted = useAppSelector(selectQuickActionOptions).length > 0
  // The home screen doesn't wait for their forms, nor a press for long.
  const [isHomeDrawn, setHomeDrawn] = useState(false)
  useEffect(() => void whenIdle(1000).then(() => setHomeDrawn(true)), [])
  if (!dialog && !(isWanted && isHomeDrawn)) return null
  return (
    <Suspense>
      <EditEntryModal isVisible={dialog === 'hours'} onClose={onClose} />
      <StopWatchModal currentDate={today} isVisible={dialog === 'stopWatch'} onClose={onClose} />
      <CreateOrderModal isVisible={dialog === 'invoice'} fromQuickActions onClose={onClose} />
    </Suspense>
  )
}
