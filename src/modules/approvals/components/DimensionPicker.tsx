import type { Action } from '@reduxjs/toolkit'
import { SelectModal, type SelectModalProps } from '@/components/inputs/SelectModal'
import { RowWithCheckBox } from '@/components/rows/RowWithCheckBox'
import { TEXT, type TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { alert } from '@/platform/alert'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { openVouchers } from '../openVouchers'
import type { SupplierInvoice, VoucherPosting } from '../store/records'

/** What a picker is told of the costs that it moves. */
export type Move = {
  invoice: SupplierInvoice
  /** The one that is moved. */
  posting: VoucherPosting
  /** All that can be moved with it. */
  costs: VoucherPosting[]
  isForAll: boolean
  onChangeIsForAll: (isForAll: boolean) => void
  isVisible: boolean
  onClose: () => void
}

type Manager = { id: number }

type DimensionPickerProps<Option> = Move &
  Pick<
    SelectModalProps<Option>,
    | 'options'
    | 'selected'
    | 'fetching'
    | 'searchedTextShouldBeInLabel'
    | 'onUserSearch'
    | 'onEndReached'
    | 'onRetry'
  > & {
    forAllText: TextKey
    warning: TextKey
    managerOf: (option: Option) => Manager | undefined
    /** Of the cost's other dimension, which stays. */
    otherManager?: Manager
    request: (
      invoiceId: number,
      dimensionId: number,
      postingIds: number[],
      isLosingAccess: boolean,
    ) => Action
  }

/** Moves a cost, or all of them, to a project or department. With it the invoice may go to others. */
export function DimensionPicker<Option extends { id: number; name: string }>({
  invoice,
  posting,
  costs,
  isForAll,
  onChangeIsForAll,
  isVisible,
  onClose,
  forAllText,
  warning,
  managerOf,
  otherManager,
  request,
  ...list
}: DimensionPickerProps<Option>) {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const me = useAppSelector(getEmployeeId)

  const move = (option: Option | undefined, isLosingAccess: boolean) => {
    onClose()
    const ids = (isForAll ? costs : [posting]).map(({ id }) => id)
    dispatch(request(invoice.id, option?.id ?? 0, ids, isLosingAccess))
  }
  const choose = (option?: Option) => {
    const approvers = [
      option && managerOf(option),
      otherManager,
      ...(invoice.approvalListElements ?? []).map(({ employee }) => employee),
    ]
    if (approvers.some(approver => approver?.id === me)) {
      move(option, false)
      return
    }
    const moveAndLeave = () => {
      move(option, true)
      openVouchers('VoucherApprovalList')
    }
    alert(
      translate('INFO'),
      translate(warning),
      [
        { text: translate('BUTTON_CANCEL'), style: 'cancel' },
        { text: translate('BUTTON_OK'), onPress: moveAndLeave },
      ],
      { cancelable: true },
    )
  }
  return (
    <SelectModal
      {...list}
      visible={isVisible}
      onRequestClose={onClose}
      renderNoSelection
      keyExtractor={({ id }) => String(id)}
      labelExtractor={({ name }) => name}
      valueExtractor={({ id }) => id}
      onSelect={choose}
      extraFields={
        <RowWithCheckBox
          labelKey={TEXT[forAllText]}
          checked={isForAll}
          onPress={() => onChangeIsForAll(!isForAll)}
        />
      }
    />
  )
}
