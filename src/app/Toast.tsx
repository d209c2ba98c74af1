import { FONT_WEIGHT, PALETTE, scale } from '@ldg/loomwright-shared'
import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Text } from '@/components/layout/Text'
import { Icon, type IconSet } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { selectIsLocked } from '@/modules/session/store/sessionSelectors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { toastActions, ToastType } from '@/store/toastSlice'

const HEIGHT = scale(80)

const looks = {
  [ToastType.Success]: {
    color: 'success',
    icon: { iconSet: 'Ionicons', name: 'checkmark-circle-outline' },
  },
  [ToastType.Error]: {
    color: 'error',
    icon: { iconSet: 'Ionicons', name: 'alert-circle-outline' },
  },
  [ToastType.Warning]: {
    color: 'warning',
    icon: { iconSet: 'MaterialIcons', name: 'wifi-off' },
  },
} as const satisfies Record<ToastType, { color: string; icon: { iconSet: IconSet; name: string } }>

/** The banner at the top: a feature's short message, else the standing one of a lost network. */
export function Toast() {
  const isVisible = useAppSelector(({ toast }) => toast.isNetworkOut || toast.type !== undefined)
  return isVisible && <Banner />
}

function Banner() {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const colors = useOldThemedColors().toast
  const insets = useSafeAreaInsets()
  const toast = useAppSelector(state => state.toast)
  const { type, titleKey, messageKey, visibilityTime } = toast
  const look = looks[type ?? ToastType.Warning]

  const close = () =>
    dispatch(type === undefined ? toastActions.clearNetworkOut() : toastActions.clearToast())

  const closeByItself = useEffectEvent(close)
  const isLocked = useAppSelector(selectIsLocked)
  useEffect(() => {
    // It came while its reader was away.
    if (isLocked || visibilityTime === undefined) return
    const timer = setTimeout(closeByItself, visibilityTime)
    return () => clearTimeout(timer)
    // Every toast has its own full time, also one that is like the one before.
  }, [toast, visibilityTime, isLocked])

  const height = HEIGHT + insets.top
  const [offset] = useState(() => new Animated.Value(-height))
  useEffect(() => {
    Animated.timing(offset, { toValue: 0, duration: 300, useNativeDriver: false }).start()
  }, [offset])

  return (
    <Animated.View
      accessibilityLiveRegion="polite"
      style={[
        styles.banner,
        {
          minHeight: height,
          paddingTop: insets.top,
          backgroundColor: colors[look.color].background,
          transform: [{ translateY: offset }],
        },
      ]}
    >
      <Icon
        {...look.icon}
        size={Base.sizes.icon_extra_large}
        color={colors[look.color].icon}
        style={styles.icon}
      />
      <View style={styles.texts}>
        <Text textKey={titleKey ?? TEXT.ERROR_NO_CONNECTION_TITLE} style={styles.title} />
        <Text textKey={messageKey ?? TEXT.ERROR_NETWORK_OUT} />
      </View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={translate('A11Y_LABEL_CLOSE')}
        onPress={close}
        style={styles.close}
      >
        <Icon iconSet="MaterialIcons" name="close" size={Base.sizes.icon} color={PALETTE.BLACK} />
      </Pressable>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  banner: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 10_000,
    flexDirection: 'row',
    alignItems: 'center',
  },
  icon: { marginHorizontal: scale(33) },
  texts: { flex: 1 },
  title: { fontWeight: FONT_WEIGHT.MEDIUM },
  close: { minWidth: 48, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
})
