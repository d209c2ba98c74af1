import { Header, useThemedColors } from '@ldg/loomwright-shared'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { Base } from '@/components/theme'
import { config } from '@/config'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { prepareSignOn } from '@/platform/signOn'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { AccountList } from '../components/AccountList'
import { getMyAccounts } from '../store/encryptedReducer'
import { selectIsLoggingInUsingConnect } from '../store/loginSlice'
import { removeAccount } from '../store/sessionActions'
import {
  getEmail,
  selectCredentialsFetchingInProgress,
  selectIsLoadingAccounts,
} from '../store/sessionSelectors'
import { sessionThunks } from '../store/sessionThunks'

/** The accounts of the device: takes them off it, and adds others. */
export function ManageExistingAccountsScreen() {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const colors = useThemedColors()
  const accounts = useAppSelector(getMyAccounts)
  const email = useAppSelector(getEmail)
  const isCreating = useAppSelector(selectCredentialsFetchingInProgress)
  const isSigningOn = useAppSelector(selectIsLoggingInUsingConnect)
  const isLoadingAccounts = useAppSelector(selectIsLoadingAccounts)
  const isBusy = isCreating || isSigningOn || isLoadingAccounts

  useEffect(() => prepareSignOn(config.CONNECT_ISSUER), [])

  return (
    <View style={[styles.screen, { backgroundColor: colors.background }]}>
      <Header title={translate('YOUR_ACCESS')} />
      <View style={styles.list}>
        <AccountList
          switch
          accounts={accounts}
          removeAccount={account => dispatch(removeAccount(account))}
          accountSelectionInProgress={isCreating}
        />
      </View>
      <Button
        titleKey={TEXT.ADD_ACCOUNT}
        loading={isBusy}
        disabled={isBusy}
        onPress={() => void dispatch(sessionThunks.loginUsingConnect(email))}
        containerStyle={styles.add}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  list: { flexShrink: 1, paddingTop: Base.spacing.xs },
  add: { margin: Base.spacing.md },
})
