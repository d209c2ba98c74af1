import { Icon, InfoFlow, PALETTE, scale, useThemedColors } from '@ldg/loomwright-shared'
import { useIsFocused } from '@react-navigation/native'
import { SlidingScreen } from '@/components/overlay/SlidingScreen'
import { useTranslate } from '@/i18n/useTranslate'
import {
  selectHasAuthRemitCorvexAdmin,
  selectHasAuthRemitCorvexLight,
  selectHasAuthRemitHesk,
} from '@/modules/session/store/permissionsReducer'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import type { RootState } from '@/store/rootReducer'
import {
  seenFlagsActions,
  selectBankModuleInfoFlowSeen,
  selectIsMyAccessOverviewSeen,
} from '@/store/seenFlagsSlice'

const selectMayRemit = (state: RootState) =>
  selectHasAuthRemitCorvexAdmin(state) ||
  selectHasAuthRemitCorvexLight(state) ||
  selectHasAuthRemitHesk(state)

/** One explanation at a time: this one waits until that of the user's rights has been answered. */
function selectIsDue(state: RootState) {
  return (
    selectMayRemit(state) &&
    !selectBankModuleInfoFlowSeen(state) &&
    selectIsMyAccessOverviewSeen(state)
  )
}

/** Tells once who may pay that the app shows bank balances. */
export function BankModuleInfoFlow() {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const { background } = useThemedColors()
  const isDue = useAppSelector(selectIsDue)
  const isFocused = useIsFocused()
  const size = scale(32)
  const title = translate('INFOFLOW_BANK_MODULE_BALANCE_TITLE')
  return (
    <SlidingScreen isVisible={isDue && isFocused} label={title}>
      <InfoFlow
        backgroundColor={background}
        data={[
          {
            icon: <Icon iconType="Campaign" width={size} height={size} fill={PALETTE.GREY_100} />,
            title,
            description: translate('INFOFLOW_BANK_MODULE_BALANCE_DESCRIPTION'),
          },
        ]}
        startButtonText={translate('GOT_IT')}
        nextButtonText={translate('NEXT')}
        backButtonText={translate('BUTTON_BACK')}
        endButtonText={translate('BUTTON_DONE')}
        skipButtonText=""
        onSkipPress={() => undefined}
        onEndClick={() => dispatch(seenFlagsActions.setBankModuleInfoFlowSeen(true))}
      />
    </SlidingScreen>
  )
}
