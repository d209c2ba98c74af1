import type { ReactElement } from 'react'
import { useEffect } from 'react'
import { FlatList, View } from 'react-native'
import { useTranslate } from '@/i18n/useTranslate'
import { alert } from '@/platform/alert'
import { useAppDispatch } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { sessionThunks } from '../store/sessionThunks'
import type { LoginAccount } from '../store/types'
import { OfferedAccountRow, RemovableAccountRow, SwitchableAccountRow } from './accountRows'

type AccountListProps = {
  accounts: LoginAccount[]
  /** Switch mode: takes the index of the pressed account. */
  switchAccount?: (index: number) => void
  /** Without `switchAccount`: remove mode in place of add mode. */
  switch?: boolean
  /** Add mode without pictures. */
  addNewMode?: boolean
  /** Add mode: ticks an account, or unticks it. */
  handleCheck?: (employeeId: number) => void
  removeAccount?: (account: LoginAccount) => void
  /** Tokens are being created, so the choice stands. */
  accountSelectionInProgress?: boolean
  ListFooterComponent?: ReactElement
}

const keyOf = ({ employee }: LoginAccount) => String(employee.id)

/** Accounts to add, to remove or to switch to. */
export function AccountList(props: AccountListProps) {
  const { accounts, accountSelectionInProgress = false, ListFooterComponent } = props

  const remove = (account: LoginAccount) => {
    trackClick({ label: 'removed_account', action: 'account_removed' })
    props.removeAccount?.(account)
  }

  if (props.switchAccount)
    return <SwitchList {...props} switchAccount={props.switchAccount} removeAccount={remove} />
  return (
    <FlatList
      data={accounts}
      keyExtractor={keyOf}
      extraData={accountSelectionInProgress}
      showsVerticalScrollIndicator={false}
      renderItem={({ item }) =>
        props.switch ? (
          <RemovableAccountRow account={item} onRemove={() => remove(item)} />
        ) : (
          <OfferedAccountRow
            account={item}
            hasPicture={!props.addNewMode}
            isBlocked={accountSelectionInProgress}
            onCheck={() => props.handleCheck?.(item.employee.id)}
          />
        )
      }
      ListFooterComponent={ListFooterComponent}
    />
  )
}

type SwitchListProps = AccountListProps &
  Required<Pick<AccountListProps, 'switchAccount' | 'removeAccount'>>

/** Stands in a sheet, which scrolls it. */
function SwitchList({
  accounts,
  switchAccount,
  removeAccount,
  ListFooterComponent,
}: SwitchListProps) {
  const dispatch = useAppDispatch()
  const translate = useTranslate()

  // A company that is back in service loses its mark.
  useEffect(() => {
    const suspended = accounts.filter(({ isSuspended }) => isSuspended)
    for (const id of new Set(suspended.map(({ company }) => company.id)))
      void dispatch(sessionThunks.checkSuspendedCompany(id))
    // oxlint-disable-next-line react/exhaustive-deps -- once, when the list opens
  }, [])

  const showWaringMessage = (account: LoginAccount) =>
    alert(
      translate('LOADING_ACCOUNTS_WARING'),
      translate('LOADING_ACCOUNT_DESCRIPTION'),
      [
        { text: translate('CONFIRMATION_MODAL_CLOSE'), style: 'cancel' },
        {
          text: translate('REMOVE_ACCOUNT'),
          style: 'destructive',
          onPress: () => removeAccount(account),
        },
      ],
      { cancelable: true },
    )

  return (
    <View>
      {accounts.map((account, index) => (
        <SwitchableAccountRow
          key={keyOf(account)}
          account={account}
          onSwitch={() => switchAccount(index)}
          onPressWhileLoading={() => showWaringMessage(account)}
        />
      ))}
      {ListFooterComponent}
    </View>
  )
}
