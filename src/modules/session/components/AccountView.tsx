import { ICONS, scale, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { openTab } from '@/navigation/openTab'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { trackClick } from '@/utils/analytics'
import { getMyAccounts } from '../store/encryptedReducer'
import { chooseAccount, dropChoice, removeAccount } from '../store/sessionActions'
import { selectCredentialsFetchingInProgress } from '../store/sessionSelectors'
import { AccountList } from './AccountList'

/** The accounts of the device to switch between, and the way to administrate them. */
export function AccountView({ onClose }: { onClose: () => void }) {
  const dispatch = useAppDispatch()
  const accounts = useAppSelector(getMyAccounts)
  const isCreating = useAppSelector(selectCredentialsFetchingInProgress)

  const switchAccount = async (index: number) => {
    const account = accounts[index]
    if (!account) return
    if (await runAction(chooseAccount(account)))
      trackClick({ label: 'account_switched', action: 'account_switched' })
    onClose()
  }
  const administrate = () => {
    dispatch(dropChoice())
    openTab('MyOverviewTab', { screen: 'AccountManagement' })
    onClose()
  }
  return (
    <AccountList
      accounts={accounts}
      switchAccount={switchAccount}
      removeAccount={account => dispatch(removeAccount(account))}
      accountSelectionInProgress={isCreating}
      ListFooterComponent={<Administration onPress={administrate} />}
    />
  )
}

function Administration({ onPress }: { onPress: () => void }) {
  const colors = useThemedColors()
  return (
    <Touchable onPress={onPress} style={styles.administration}>
      <ICONS.Settings width={scale(24)} height={scale(24)} fill={colors.text} />
      <Text
        textKey={TEXT.ADMINISTRATE_ACCOUNTS}
        style={[styles.administrationText, { color: colors.text }]}
      />
      <Icon
        iconSet="MaterialIcons"
        name="chevron-right"
        size={Base.sizes.icon}
        color={colors.text}
      />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  administration: {
    height: scale(60),
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 2 * Base.spacing.md,
  },
  administrationText: { flex: 1, marginLeft: Base.spacing.sm, fontSize: Base.fonts.m },
})
