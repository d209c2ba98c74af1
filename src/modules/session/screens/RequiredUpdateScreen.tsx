import { FONT_WEIGHT, PALETTE, scale } from '@ldg/loomwright-shared'
import { useEffect, useRef } from 'react'
import {
  ActivityIndicator,
  AppState,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Button } from '@/components/buttons/Button'
import { useHardwareBackPress } from '@/components/hooks/useHardwareBackPress'
import { Text } from '@/components/layout/Text'
import { Animation } from '@/components/media/Animation'
import { VectorAnimation, type VectorAnimationHandle } from '@/components/media/VectorAnimation'
import { Base } from '@/components/theme'
import { Picture } from '@/components/theme/Picture'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { openStorePage } from '@/navigation/openStorePage'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { resumeAppFlow, selectVersion, setUpdateSeen } from '../store/versionReducer'
import { showRequiredUpdateDialog } from '../store/versions'

/** Stands in front of an app that is too old for the service. */
export function RequiredUpdateScreen() {
  const { currentVersion, minVersion } = useAppSelector(selectVersion)
  const { new_version: backgroundColor } = useOldThemedColors().toast
  const { top } = useSafeAreaInsets()

  // The app lies behind this screen.
  useHardwareBackPress(() => undefined)

  return (
    <View style={[styles.screen, { backgroundColor, paddingTop: top }]}>
      {showRequiredUpdateDialog(currentVersion, minVersion) ? (
        <RequiredUpdate />
      ) : (
        <ActivityIndicator size="large" color={PALETTE.WHITE} style={Base.styles.content_center} />
      )}
    </View>
  )
}

function RequiredUpdate() {
  const isDark = useAppSelector(themeSelector) === 'dark'
  const openStore = useStore()
  const { height } = useWindowDimensions()

  return (
    <View testID="required_update_screen" style={styles.screen}>
      <Building />
      {/* The only way on, also where large letters push it off the screen. */}
      <ScrollView showsVerticalScrollIndicator={false}>
        <View style={[styles.logoBlock, { height: 0.3 * height }]}>
          <Picture
            name="logo_full_white"
            accessibilityLabel="Ledgora"
            style={[styles.logo, isDark && styles.dimmed]}
          />
        </View>
        <View style={styles.texts}>
          <Text role="heading" textKey={TEXT.NEW_VERSION_REQUIRED_TITLE} style={styles.title} />
          <Text textKey={TEXT.NEW_VERSION_REQUIRED_MESSAGE} style={styles.message} />
        </View>
        <Button
          size="normal"
          titleKey={TEXT.BUTTON_UPDATE}
          onPress={openStore}
          containerStyle={styles.button}
          testID="required_update_button"
        />
      </ScrollView>
    </View>
  )
}

/** Gives the function that opens the app's page in the store; the user may come back without an update. */
function useStore() {
  const dispatch = useAppDispatch()
  const isStoreOpened = useRef(false)

  useEffect(() => {
    let last = AppState.currentState
    const subscription = AppState.addEventListener('change', state => {
      const isBack = last !== 'active' && state === 'active'
      last = state
      if (!isBack || !isStoreOpened.current) return
      isStoreOpened.current = false
      dispatch(setUpdateSeen())
      dispatch(resumeAppFlow())
    })
    return () => subscription.remove()
  }, [dispatch])

  return () => {
    isStoreOpened.current = true
    void openStorePage()
  }
}

const PAUSE = 3000

function Building() {
  const animation = useRef<VectorAnimationHandle>(null)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])

  return (
    <VectorAnimation
      ref={animation}
      source={Animation.BUILDING_ELEMENTS}
      autoPlay
      onFinish={() => {
        timer.current = setTimeout(() => animation.current?.play(), PAUSE)
      }}
      style={styles.animation}
    />
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  animation: { position: 'absolute', bottom: 0, width: '100%', aspectRatio: 0.5625 },
  logoBlock: { width: '55%', alignSelf: 'center', justifyContent: 'center' },
  logo: { width: '100%', height: scale(90) },
  dimmed: { opacity: 0.87 },
  texts: { width: '80%', alignSelf: 'center', gap: scale(12) },
  title: {
    color: PALETTE.GREY_100,
    fontSize: scale(18),
    fontWeight: FONT_WEIGHT.MEDIUM,
    textAlign: 'center',
  },
  message: {
    color: PALETTE.GREY_100,
    fontSize: scale(14),
    lineHeight: scale(20),
    textAlign: 'center',
  },
  button: { width: '60%', alignSelf: 'center', marginVertical: scale(60) },
})
