import { useThemedColors } from '@ldg/loomwright-shared'
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { AppState, Keyboard, Platform, StyleSheet, View } from 'react-native'
import { TEXT } from '@/i18n/texts'
import { useEntryText } from '../hooks/useEntryText'
import { Text } from '../layout/Text'
import { Base, Mixins } from '../theme'
import { keepFocus } from './keepFocus'
import { TextInput, type TextInputHandle } from './TextInput'

export type PincodeHandle = { clear: () => void; focus: () => void }

type PincodeProps = {
  onPincodeEntered: (code: string) => void
  /** The keyboard's submit key. */
  onSubmit?: () => void
  /** False where something else asks first, and gives the field the focus when it is done. */
  autoFocus?: boolean
  ref?: Ref<PincodeHandle>
}

const LENGTH = 4
/** Keys that would move the cursor before a digit. */
const BACKWARD = ['ArrowLeft', 'ArrowUp', 'Home', 'PageUp']
/** Lets the last star be seen before the code is looked at. */
const DELAY = 250

/** Takes a PIN code: one star for each digit, over a field that nobody sees. */
export function Pincode({ onPincodeEntered, onSubmit, autoFocus = true, ref }: PincodeProps) {
  const textOf = useEntryText()
  const { title, button } = useThemedColors()
  const field = useRef<TextInputHandle>(null)
  const [code, setCode] = useState('')
  /** A complete code that hasn't been reported yet. */
  const [entry, setEntry] = useState<{ code: string }>()
  /** The submit key was pressed while the code was on its way. */
  const isSubmitted = useRef(false)

  const change = (text: string) => {
    // The field tells its text again when it is left, and one code counts once.
    if (text === code) return
    setCode(text)
    if (text.length <= LENGTH) setEntry(text.length === LENGTH ? { code: text } : undefined)
  }

  const report = useEffectEvent(onPincodeEntered)
  useEffect(() => {
    if (!entry) return
    const timer = setTimeout(() => {
      report(entry.code)
      setEntry(undefined)
    }, DELAY)
    return () => clearTimeout(timer)
  }, [entry])

  const submit = useEffectEvent(() => onSubmit?.())
  useEffect(() => {
    if (entry || !isSubmitted.current) return
    isSubmitted.current = false
    submit()
  }, [entry])

  const focus = () => {
    // A field that has the focus already brings back no keyboard that was put away.
    if (!Keyboard.isVisible()) field.current?.blur()
    field.current?.focus()
  }
  useImperativeHandle(ref, () => ({
    clear: () => {
      setCode('')
      setEntry(undefined)
      isSubmitted.current = false
    },
    focus,
  }))

  const hasFocus = useRef(autoFocus)
  const focusAgain = useEffectEvent(() => {
    if (hasFocus.current) focus()
  })
  useEffect(() => {
    // Android shows none while its own question for the fingerprint still goes away.
    if (Platform.OS !== 'android') return
    const subscription = AppState.addEventListener('focus', () => focusAgain())
    return () => subscription.remove()
  }, [])

  return (
    <View style={styles.block}>
      <View aria-hidden style={styles.slots}>
        {Array.from({ length: LENGTH }, (_, slot) => (
          <View key={slot} style={[styles.slot, { borderColor: button.text_tertiary }]}>
            <Text style={[styles.star, { color: title }]}>{slot < code.length && '*'}</Text>
          </View>
        ))}
      </View>
      <TextInput
        ref={field}
        testID="hidden-pin-code-input"
        accessibilityLabel={textOf(TEXT.A11Y_LABEL_ENTER_PINCODE)}
        placeholder="Pincode"
        keyboardType="number-pad"
        autoComplete="off"
        autoFocus={autoFocus}
        blurOnSubmit={false}
        value={code}
        onChangeText={change}
        onFocus={() => {
          hasFocus.current = true
        }}
        onBlur={() => {
          hasFocus.current = false
        }}
        onSubmitEditing={() => {
          if (entry) isSubmitted.current = true
          else onSubmit?.()
        }}
        onKeyPress={event => {
          if (BACKWARD.includes(event.nativeEvent.key)) event.preventDefault()
        }}
        style={styles.field}
        containerStyle={styles.fill}
      />
      <View
        {...keepFocus}
        // A press on the field would put the cursor between digits that look alike.
        onStartShouldSetResponder={() => true}
        onResponderRelease={focus}
        style={StyleSheet.absoluteFill}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  block: {
    width: Mixins.scale(320),
    height: Mixins.scale(50),
    marginVertical: Base.spacing.md,
    alignSelf: 'center',
  },
  slots: { flex: 1, flexDirection: 'row', justifyContent: 'center', alignItems: 'flex-end' },
  slot: {
    width: Mixins.scale(35),
    marginHorizontal: Mixins.scale(20),
    borderBottomWidth: Mixins.scale(2),
  },
  star: { height: Mixins.scale(40), fontSize: Mixins.scale(30), textAlign: 'center' },
  field: {
    ...StyleSheet.absoluteFill,
    // An iPhone's touches and its screen reader pass over what is wholly transparent.
    opacity: Platform.select({ web: 0, default: 0.02 }),
  },
  fill: { flex: 1 },
})
