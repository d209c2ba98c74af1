import { PALETTE } from '@ldg/loomwright-shared'
import { Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { FittingScrollView } from '@/components/layout/FittingScrollView'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { useTranslate } from '@/i18n/useTranslate'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import {
  inAppMessagingActions,
  selectInAppMessage,
} from '@/modules/session/store/inAppMessagingSlice'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { seenFlagsActions } from '@/store/seenFlagsSlice'

/** The makers' present message to the users of a screen. */
export function InAppMessaging() {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const { top } = useSafeAreaInsets()
  const message = useAppSelector(selectInAppMessage)
  const language = useAppSelector(getLanguage)
  const styles = buildStyles(useAppSelector(themeSelector))

  const texts = message?.[language] ?? message?.[language === 'en' ? 'no' : 'en']
  if (!message || !texts) return null

  const close = () => {
    dispatch(seenFlagsActions.inAppMessageSeen(message.messageID ?? ''))
    dispatch(inAppMessagingActions.setInAppMessage())
  }

  return (
    <View style={[styles.banner, { paddingTop: top }]}>
      <FittingScrollView contentContainerStyle={styles.texts}>
        <Text style={[styles.text, styles.title]}>{texts.title}</Text>
        <Text style={styles.text}>{texts.description}</Text>
      </FittingScrollView>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={translate('A11Y_LABEL_CLOSE')}
        onPress={close}
        style={[styles.close, { top }]}
      >
        <Icon iconSet="MaterialCommunityIcons" name="close" size={24} color={PALETTE.BLACK} />
      </Pressable>
    </View>
  )
}

export const buildStyles = (theme?: string) =>
  StyleSheet.create({
    banner: {
      maxHeight: 182,
      // Lies over the screen below instead of pushing all of it down.
      marginBottom: -70,
      zIndex: 1,
      backgroundColor: theme === 'dark' ? PALETTE.BLUE_20 : PALETTE.BLUE_10,
      boxShadow: '0 2px 8px rgba(0, 0, 0, 0.25)',
    },
    texts: { paddingVertical: 16, paddingHorizontal: 48, gap: 4 },
    text: { fontSize: 16, color: PALETTE.BLACK, textAlign: 'center' },
    title: { fontWeight: '700' },
    close: {
      position: 'absolute',
      right: 0,
      width: 48,
      height: 48,
      alignItems: 'center',
      justifyContent: 'center',
    },
  })
