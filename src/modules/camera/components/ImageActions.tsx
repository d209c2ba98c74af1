import { ICONS, type IconKey, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { useOnceGone } from '@/components/hooks/useOnceGone'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { RowWithIcon } from '@/components/rows/RowWithIcon'
import { Base } from '@/components/theme'
import { TEXT, type TextKey } from '@/i18n/texts'
import { selectPermissions } from '@/modules/session/store/permissionsReducer'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { attachmentThunks } from '@/modules/travels-and-expenses/store/attachmentThunks'
import {
  STATE_OPEN,
  STATE_REJECTED,
  TravelExpenseType,
} from '@/modules/travels-and-expenses/store/records'
import { useGetTravelsAndExpensesQuery } from '@/modules/travels-and-expenses/store/travelsAndExpensesApi'
import { layAbove } from '@/navigation/openAbove'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { selectIsMultipleMode } from '../store/cameraReducer'
import {
  RECEPTION_ARCHIVE,
  RECEPTION_VOUCHER,
  type ReceptionTarget,
} from '../store/receptionActions'

type ImageActionsProps = {
  isVisible: boolean
  toggleActionsModal: () => void
  /** Asks for a file name, and sends. */
  toggleAlertWithInput: (target: ReceptionTarget) => void
  requestProjectsAndOrders: () => void
}

type Target = {
  labelKey: TextKey
  icon: IconKey
  isOffered: boolean
  isDisabled?: boolean
  /** What the analytics call it. */
  action: string
  onPress: () => unknown
  /** It opens something above the viewer, which has to be free for it. */
  waitsForSheet?: boolean
}

/** Whether the employee has no report that a receipt could be added to, or it isn't known yet. */
function useHasNoReports(isWanted: boolean) {
  const employeeId = useAppSelector(getEmployeeId) ?? 0
  const options = { skip: !isWanted }
  const rejected = useGetTravelsAndExpensesQuery({ status: STATE_REJECTED, employeeId }, options)
  const open = useGetTravelsAndExpensesQuery({ status: STATE_OPEN, employeeId }, options)
  const lists = [rejected, open]
  return (
    lists.some(({ isFetching }) => isFetching) || lists.every(({ data }) => data && !data.length)
  )
}

/** Where the kept files can go, as far as the user's rights reach. */
export function ImageActions({
  isVisible,
  toggleActionsModal,
  toggleAlertWithInput,
  requestProjectsAndOrders,
}: ImageActionsProps) {
  const dispatch = useAppDispatch()
  const colors = useThemedColors()
  const rights = useAppSelector(selectPermissions)
  const isMultipleMode = useAppSelector(selectIsMultipleMode)
  const hasNoReports = useHasNoReports(isVisible && rights.hasTravelExpenseRole)
  const [later, handleHidden] = useOnceGone()

  const targets: Target[] = [
    {
      labelKey: 'SEND_TO_VOUCHER_RECEPTION',
      icon: 'ReceiptIcon',
      isOffered: rights.hasVoucherReceptionRole,
      action: 'to_voucher',
      onPress: () => toggleAlertWithInput(RECEPTION_VOUCHER),
      waitsForSheet: true,
    },
    {
      labelKey: 'SEND_TO_DOCUMENT_ARCHIVE',
      icon: 'DraftIcon',
      isOffered: rights.archiveReceptionEnabled,
      action: 'to_document',
      onPress: () => toggleAlertWithInput(RECEPTION_ARCHIVE),
      waitsForSheet: true,
    },
    {
      labelKey: 'SEND_TO_PROJECT',
      icon: 'BusinessCenterIcon',
      isOffered: rights.projectEnabled && rights.userIsAuthProjectInfo,
      action: 'to_projects',
      onPress: requestProjectsAndOrders,
      waitsForSheet: true,
    },
    {
      labelKey: 'CREATE_NEW_EXPENSE',
      icon: 'ShoppingBagIcon',
      isOffered: rights.hasTravelExpenseRole,
      action: 'to_travels_and_expenses',
      onPress: () => dispatch(attachmentThunks.createExpenseAndAttachImage()),
    },
    {
      labelKey: 'CREATE_NEW_TRAVEL',
      icon: 'AirplanemodeActiveIcon',
      isOffered: rights.hasTravelExpenseRole,
      action: 'to_new_travel',
      onPress: () => dispatch(attachmentThunks.createTravelAndAttachImage()),
    },
    {
      labelKey: 'ATTACH_TO_OPEN_TRAVEL_EXPENSES',
      icon: 'LinkIcon',
      isOffered: rights.hasTravelExpenseRole,
      isDisabled: hasNoReports,
      action: 'to_existing_travel_or_expense',
      onPress: () =>
        layAbove({
          screen: 'TravelsAndExpenses',
          params: {
            screen: 'TravelsAndExpensesList',
            params: { isAttachingImage: true, travelsExpensesType: TravelExpenseType.OPEN },
          },
        }),
    },
  ]
  const press = ({ action, onPress, waitsForSheet }: Target) => {
    toggleActionsModal()
    trackClick({ label: 'multiple_image_switch', action: isMultipleMode ? 'on' : 'off' })
    trackClick({ label: 'document_upload', action })
    if (waitsForSheet) later(onPress)
    else onPress()
  }

  return (
    <BottomHalfModal
      labelKey={TEXT.SEND}
      isVisible={isVisible}
      onClose={toggleActionsModal}
      onModalHide={handleHidden}
      hideSaveButton
    >
      <View style={styles.rows}>
        {targets
          .filter(({ isOffered }) => isOffered)
          .map(target => {
            const Drawing = ICONS[target.icon]
            return (
              <RowWithIcon
                key={target.labelKey}
                labelKey={TEXT[target.labelKey]}
                svgIcon={
                  <Drawing
                    width={Base.sizes.icon}
                    height={Base.sizes.icon}
                    fill={target.isDisabled ? colors.input.text_disabled : colors.icon}
                  />
                }
                isDisabled={target.isDisabled}
                onPress={() => press(target)}
              />
            )
          })}
      </View>
    </BottomHalfModal>
  )
}

const styles = StyleSheet.create({
  rows: { gap: Base.spacing.xs, paddingBottom: Base.spacing.lg },
})
