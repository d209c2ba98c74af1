import { Text } from '@ldg/loomwright-shared'
import { type ComponentRef, useEffect, useRef, useState } from 'react'
import {
  ActivityIndicator,
  Animated,
  KeyboardAvoidingView,
  Platform,
  ScrollView,
  StyleSheet,
  TextInput,
  View,
} from 'react-native'
import { useActOnce } from '@/design-system/useActOnce'
import { TEXT } from '@/i18n/texts'
import { decorative } from '../access/decorative'
import { Touchable } from '../buttons/Touchable'
import { useEntryText } from '../hooks/useEntryText'
import { useKeyboardAppearance } from '../inputs/useKeyboardAppearance'
import { Overlay } from '../overlay/Overlay'
import { Colors } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'
import { androidStyles, iosStyles } from './ldgAlertStyles'

type LdgAlertProps = {
  isVisible: boolean
  title?: string
  subtitle?: string
  isTextInputVisible?: boolean
  placeholder?: string
  /** "Done" unless given. */
  primaryButtonText?: string
  /** "Cancel" unless given. */
  secondaryButtonText?: string
  /** May return a promise: until it settles, further presses are ignored. */
  primaryAction?: (text: string) => unknown
  secondaryAction?: (text: string) => unknown
  /** Off where the secondary button doesn't cancel, so that the Escape key must not press it. */
  hasCancel?: boolean
}

const buildStyles = Platform.OS === 'ios' ? iosStyles : androidStyles

/** A dialog in the platform's look that can ask for a text. It is left only through its buttons. */
export function LdgAlert({
  isVisible,
  title = '',
  subtitle,
  isTextInputVisible = true,
  placeholder,
  primaryButtonText,
  secondaryButtonText,
  primaryAction,
  secondaryAction,
  hasCancel = true,
}: LdgAlertProps) {
  const colors = useOldThemedColors()
  const styles = buildStyles(colors)
  const textOf = useEntryText()
  const [text, setText] = useState('')
  const [isBusy, setBusy] = useState(false)
  const [wasVisible, setWasVisible] = useState(isVisible)
  if (wasVisible !== isVisible) {
    setWasVisible(isVisible)
    setBusy(false)
  }

  const confirm = useActOnce(async () => {
    setBusy(true)
    const work = primaryAction?.(text)
    if (!(work instanceof Promise)) return
    try {
      await work
    } finally {
      // Where the dialog still stands, its user may try again.
      setBusy(false)
    }
  })
  const cancel = () => secondaryAction?.(text)

  return (
    <Overlay
      isVisible={isVisible}
      onEscape={hasCancel ? cancel : undefined}
      role="alertdialog"
      label={title}
    >
      {progress => (
        <Animated.View style={[base.screen, { opacity: progress }]}>
          <KeyboardAvoidingView behavior="padding" style={base.middle}>
            <View style={styles.box}>
              <ScrollView style={base.texts} keyboardShouldPersistTaps="handled" bounces={false}>
                <View style={styles.texts}>
                  <Text accessibilityRole="header" style={styles.title}>
                    {title}
                  </Text>
                  {!!subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
                  {isTextInputVisible && (
                    <Field
                      value={text}
                      onChangeText={setText}
                      onSubmitEditing={() => void confirm()}
                      placeholder={placeholder}
                      placeholderTextColor={colors.text_light_gray}
                      accessibilityLabel={placeholder || title}
                      style={styles.input}
                    />
                  )}
                </View>
              </ScrollView>
              <View style={styles.buttons}>
                <Touchable onPress={cancel} style={styles.cancel}>
                  <Text style={styles.buttonText}>
                    {secondaryButtonText || textOf(TEXT.BUTTON_CANCEL)}
                  </Text>
                </Touchable>
                <Touchable
                  onPress={() => void confirm()}
                  style={styles.confirm}
                  accessibilityLabel={primaryButtonText || textOf(TEXT.BUTTON_DONE)}
                  aria-busy={isBusy}
                >
                  {isBusy ? (
                    <ActivityIndicator {...decorative} color={styles.buttonText.color} />
                  ) : (
                    <Text style={styles.buttonText}>
                      {primaryButtonText || textOf(TEXT.BUTTON_DONE)}
                    </Text>
                  )}
                </Touchable>
              </View>
            </View>
          </KeyboardAvoidingView>
        </Animated.View>
      )}
    </Overlay>
  )
}

function Field(props: React.ComponentProps<typeof TextInput>) {
  const field = useRef<ComponentRef<typeof TextInput>>(null)
  useEffect(() => field.current?.focus(), [])
  return (
    <TextInput
      ref={field}
      returnKeyType="done"
      keyboardAppearance={useKeyboardAppearance()}
      {...props}
    />
  )
}

const base = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.OLD_PALETTE.GRAY_400_RGBA },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  texts: { flexGrow: 0, flexShrink: 1 },
})
