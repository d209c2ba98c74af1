import { NewsFlow } from '@/components/modals/NewsFlow'
import { selectMayRemit } from '@/modules/session/store/permissionsReducer'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import type { RootState } from '@/store/rootReducer'
import {
  seenFlagsActions,
  selectBankModuleInfoFlowSeen,
  selectIsMyAccessOverviewSeen,
} from '@/store/seenFlagsSlice'

/** One explanation at a time: this one waits until that of the user's rights has been answered. */
const selectIsDue = (state: RootState) =>
  selectMayRemit(state) &&
  !selectBankModuleInfoFlowSeen(state) &&
  selectIsMyAccessOverviewSeen(state)

/** Tells once who may pay that the app shows bank balances. */
export function BankModuleInfoFlow() {
  const dispatch = useAppDispatch()
  return (
    <NewsFlow
      isDue={useAppSelector(selectIsDue)}
      title="INFOFLOW_BANK_MODULE_BALANCE_TITLE"
      description="INFOFLOW_BANK_MODULE_BALANCE_DESCRIPTION"
      onSeen={() => dispatch(seenFlagsActions.setBankModuleInfoFlowSeen(true))}
    />
  )
}
