import { Header, scale } from '@ldg/loomwright-shared'
import { useRoute } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { ExitHint } from '../components/ExitHint'
import { LoginForm } from '../components/LoginForm'
import { useExitOnSecondPress } from '../hooks/useExitOnSecondPress'
import { getEmail, selectIsLocked } from '../store/sessionSelectors'
import { sessionThunks } from '../store/sessionThunks'

/** Tells that the sign-in has expired, and renews it. */
export function RenewTokenScreen() {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const colors = useOldThemedColors()
  const email = useAppSelector(getEmail)
  const { employeeId } = useRoute().params as { employeeId: number }
  // The app lies behind this screen: only who has come for another company may go back there.
  const isLocked = useAppSelector(selectIsLocked)
  const isExitHintShown = useExitOnSecondPress(isLocked)

  return (
    <View style={[styles.screen, { backgroundColor: colors.background }]}>
      <Header
        title={translate('SESSION_EXPIRED_TITLE').trim()}
        leftComponent={isLocked ? null : undefined}
      />
      <Text
        textKey={TEXT.SESSION_EXPIRED_DESCRIPTION}
        style={[styles.text, { color: colors.text_light }]}
      />
      <LoginForm
        btnTxt="BUTTON_LOGIN"
        onConnectLogin={() =>
          void dispatch(sessionThunks.refreshTokensUsingConnect({ email, employeeId }))
        }
      />
      {isExitHintShown && <ExitHint />}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  text: {
    marginVertical: scale(32),
    marginHorizontal: Base.spacing.xl,
    fontSize: Base.fonts.m,
    lineHeight: scale(22),
    textAlign: 'center',
  },
})
