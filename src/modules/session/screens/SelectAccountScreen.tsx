import { Header, useThemedColors } from '@ldg/loomwright-shared'
import { type ParamListBase, useNavigation } from '@react-navigation/native'
import type { NativeStackNavigationProp } from '@react-navigation/native-stack'
import { useEffect } from 'react'
import { ActivityIndicator, Keyboard, StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { Text } from '@/components/layout/Text'
import { Base } from '@/components/theme'
import { Picture } from '@/components/theme/Picture'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { AccountList } from '../components/AccountList'
import { LogoScreenContainer } from '../components/LogoScreenContainer'
import { sortAccounts } from '../store/accounts'
import { getMyAccounts, getSessionToken } from '../store/encryptedReducer'
import {
  handleAccountCheckPressed,
  startCreateCredentialsForAccounts,
} from '../store/sessionActions'
import {
  getIsLoggedIn,
  selectCredentialsFetchingInProgress,
  selectNewAccounts,
} from '../store/sessionSelectors'

/** Lets the user choose which of the offered accounts the device keeps. */
export function SelectAccountScreen() {
  const isLoggedIn = useAppSelector(getIsLoggedIn)
  useEffect(() => Keyboard.dismiss(), [])

  if (isLoggedIn) return <AddedAccounts />
  return (
    <LogoScreenContainer>
      <OfferedAccounts />
    </LogoScreenContainer>
  )
}

/** The offer to somebody who is signed in already. */
function AddedAccounts() {
  const translate = useTranslate()
  const colors = useThemedColors()
  const { leave } = useWaysBack()
  const { loading, accounts } = useAppSelector(selectNewAccounts)
  const hasAccounts = useAppSelector(getMyAccounts).length > 0
  const isCreating = useAppSelector(selectCredentialsFetchingInProgress)

  if (loading)
    return (
      <View style={[styles.screen, { backgroundColor: colors.background }]}>
        <ActivityIndicator size="large" color={colors.primary} style={styles.loader} />
      </View>
    )
  return (
    <View style={[styles.screen, { backgroundColor: colors.background }]}>
      <Header
        title={translate('SELECT_ACCOUNTS')}
        leftComponent={hasAccounts && !isCreating ? undefined : null}
        onLeftPress={() => {
          trackClick({ label: 'add_accounts', action: 'exit' })
          leave()
        }}
      />
      {accounts.length ? (
        <>
          {!hasAccounts && (
            <Text
              textKey={TEXT.ACCOUNT_ADMIN_SELECT_ACCOUNTS}
              style={[styles.text, { color: colors.text }]}
            />
          )}
          <Text
            role="heading"
            textKey={TEXT.YOUR_ACCESS}
            style={[styles.title, { color: colors.text }]}
          />
          <OfferedAccounts />
        </>
      ) : (
        <>
          <Text
            textKey={TEXT.NO_MORE_ACCOUNTS_TO_ADD}
            style={[styles.text, { color: colors.text }]}
          />
          <Picture name="empty_state_accounts" style={styles.picture} />
        </>
      )}
    </View>
  )
}

function OfferedAccounts() {
  const dispatch = useAppDispatch()
  const { returnToManagement } = useWaysBack()
  const { accounts } = useAppSelector(selectNewAccounts)
  const stored = useAppSelector(getMyAccounts)
  const isSignedIn = useAppSelector(getSessionToken) !== null
  const isCreating = useAppSelector(selectCredentialsFetchingInProgress)

  const confirm = () => {
    trackClick({ label: 'add_accounts', action: 'add_accounts' })
    dispatch(startCreateCredentialsForAccounts())
    if (isSignedIn) returnToManagement()
  }
  return (
    <AccountList
      addNewMode
      accounts={sortAccounts(accounts, stored)}
      handleCheck={employeeId => dispatch(handleAccountCheckPressed(employeeId))}
      accountSelectionInProgress={isCreating}
      ListFooterComponent={
        accounts.some(({ selected }) => selected) ? (
          <Button
            titleKey={TEXT.BUTTON_OK}
            loading={isCreating}
            disabled={isCreating}
            onPress={confirm}
            containerStyle={styles.confirm}
          />
        ) : undefined
      }
    />
  )
}

const OVERVIEW = { name: 'MyOverviewScreen' }

/** The overview lies below this screen, unless the app was opened right here. */
function useWaysBack() {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>()
  const isAboveOverview = () =>
    navigation.getState().routes.some(({ name }) => name === OVERVIEW.name)

  return {
    leave: () => {
      if (isAboveOverview()) navigation.pop(2)
      else navigation.reset({ routes: [OVERVIEW] })
    },
    returnToManagement: () => {
      if (isAboveOverview()) navigation.goBack()
      else navigation.reset({ index: 1, routes: [OVERVIEW, { name: 'AccountManagement' }] })
    },
  }
}

const pictureSize = Base.dimensions.fullWidth - 2 * Base.spacing.md

const styles = StyleSheet.create({
  screen: { flex: 1 },
  loader: { marginTop: 52 },
  text: { margin: Base.spacing.md, fontSize: Base.fonts.m, textAlign: 'center' },
  title: {
    marginTop: Base.spacing.md,
    marginBottom: Base.spacing.xs,
    marginHorizontal: Base.spacing.md,
    fontSize: Base.fonts.m,
  },
  confirm: { margin: Base.spacing.md },
  picture: { width: pictureSize, height: pictureSize, alignSelf: 'center' },
})
