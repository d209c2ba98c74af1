import { NewsFlow } from '@/components/modals/NewsFlow'
import { selectMayRemit } from '@/modules/session/store/permissionsReducer'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { seenFlagsActions, selectmovePaymentsInfoFlowSeen } from '@/store/seenFlagsSlice'

/** Tells once who may pay that payments have moved from here to the bank's own screens. */
export function MovePaymentsInfoFlow() {
  const dispatch = useAppDispatch()
  const mayRemit = useAppSelector(selectMayRemit)
  const isSeen = useAppSelector(selectmovePaymentsInfoFlowSeen)
  return (
    <NewsFlow
      isDue={mayRemit && !isSeen}
      title="INFOFLOW_MOVE_PAYMENTS_TITLE"
      description="INFOFLOW_MOVE_PAYMENTS_DESCRIPTION"
      onSeen={() => dispatch(seenFlagsActions.setIsMovePaymentsInfoFlow(true))}
    />
  )
}
