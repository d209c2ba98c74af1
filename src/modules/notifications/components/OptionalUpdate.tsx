import { FONT_WEIGHT, scale } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { Picture } from '@/components/theme/Picture'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { selectVersion, setUpdateSeen } from '@/modules/session/store/versionReducer'
import { showOptionalUpdateDialog } from '@/modules/session/store/versions'
import { openStorePage } from '@/navigation/openStorePage'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { hideNewVersionAvailableNotification } from '../store/notificationActions'

/** Offers a newer version of the app, until the user doesn't want it. */
export function OptionalUpdate() {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const { toast, title, text, icon } = useOldThemedColors()
  const isOffered = showOptionalUpdateDialog(useAppSelector(selectVersion))
  if (!isOffered) return null

  const dismiss = () => {
    dispatch(setUpdateSeen())
    dispatch(hideNewVersionAvailableNotification())
  }

  return (
    <View style={[styles.banner, { backgroundColor: toast.new_version }]}>
      <Touchable onPress={() => void openStorePage()} style={styles.offer}>
        <Picture name="new_version" contentFit="cover" style={styles.picture} />
        <View style={styles.texts}>
          <Text
            textKey={TEXT.NEW_VERSION_AVAILABLE_TITLE}
            style={[styles.title, { color: title }]}
          />
          <Text
            textKey={TEXT.NEW_VERSION_AVAILABLE_MESSAGE}
            style={[styles.text, { color: text }]}
          />
        </View>
      </Touchable>
      <Touchable
        onPress={dismiss}
        accessibilityLabel={translate('A11Y_LABEL_CLOSE')}
        style={styles.close}
      >
        <Icon iconSet="MaterialIcons" name="close" size={Base.sizes.icon} color={icon} />
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    minHeight: scale(80),
    marginHorizontal: Base.spacing.md,
    marginVertical: Base.spacing.xxs,
    borderRadius: Base.spacing.xxs,
    overflow: 'hidden',
  },
  offer: { flex: 1, flexDirection: 'row' },
  picture: { width: scale(100) },
  texts: { flex: 1, justifyContent: 'center', paddingLeft: Base.spacing.xs },
  title: { fontSize: scale(15), fontWeight: FONT_WEIGHT.MEDIUM },
  text: { fontSize: scale(14) },
  close: { justifyContent: 'center', padding: Base.spacing.sm },
})
