import { FONT_FAMILY, useThemedColors } from '@ldg/loomwright-shared'
import {
  type ComponentRef,
  type ReactNode,
  type RefObject,
  type Ref,
  useContext,
  useEffect,
  useEffectEvent,
  useId,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import {
  Animated,
  Pressable,
  type StyleProp,
  StyleSheet,
  TextInput as PlatformTextInput,
  type TextInputProps as PlatformTextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { TEXT, type TextEntry } from '@/i18n/texts'
import { withPlainDigits } from '@/utils/numbers'
import {
  isValidEmail,
  isValidNumber,
  isValidPhoneNumber,
  isValidText,
  type ValidationResult,
} from '@/utils/validators'
import { decorative } from '../access/decorative'
import { useEntryText } from '../hooks/useEntryText'
import { Text } from '../layout/Text'
import { Icon } from '../media/Icon'
import { StandingContext } from '../overlay/standing'
import { Base, Mixins } from '../theme'
import { enterField } from './enterField'
import { fieldError } from './fieldError'
import { FIELD_FONT_SIZE } from './fieldFontSize'
import { growing } from './growing'
import { keepFocus } from './keepFocus'
import { useKeyboardAppearance } from './useKeyboardAppearance'
import { Validation } from './Validation'

type InputType = 'text' | 'email' | 'number' | 'tel' | 'password'

export type TextInputHandle = { focus: () => void; blur: () => void }

export type TextInputProps = Omit<PlatformTextInputProps, 'readOnly' | 'style' | 'value'> & {
  value?: string
  /** With the check on and `validateOn` "blur", told only when the field is left with a valid text. */
  onChangeText?: (text: string) => void
  label?: string
  /** Wins over `label`. */
  labelKey?: TextEntry
  inputType?: InputType
  requireValidation?: boolean
  validateOn?: 'blur' | 'change'
  /** Takes out of the text, while it is typed, what doesn't belong there. */
  filter?: (text: string) => string
  /** Applied to the trimmed text when the field is left. */
  formatFunction?: (text: string) => string
  onValidation?: (isValid: boolean) => void
  showValidationErrors?: boolean
  externalValidationMessage?: string
  disabled?: boolean
  readOnly?: boolean
  style?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  /** Stands at the right edge of the box. */
  children?: ReactNode
  ref?: Ref<TextInputHandle>
}

type Field = ComponentRef<typeof PlatformTextInput>

/** A phone must not turn an address or a password that can be seen into words. */
const verbatim = { autoCapitalize: 'none', autoCorrect: false } as const

const TYPING: Record<InputType, PlatformTextInputProps> = {
  text: {},
  email: { keyboardType: 'email-address', ...verbatim },
  number: { keyboardType: 'decimal-pad' },
  tel: { keyboardType: 'phone-pad' },
  password: verbatim,
}

function check(inputType: InputType, text: string, maxLength?: number): ValidationResult {
  if (inputType === 'text') return isValidText(text, maxLength)
  if (inputType === 'email') return isValidEmail(text.trim())
  if (inputType === 'number') return isValidNumber(text.trim(), maxLength)
  if (inputType === 'tel') return isValidPhoneNumber(text.trim())
  return { isValid: true }
}

/** The app's text field. It keeps what is typed until its caller gives another `value`. */
export function TextInput({
  value,
  onChangeText,
  label,
  labelKey,
  inputType = 'text',
  requireValidation = false,
  validateOn = 'blur',
  maxLength,
  filter = text => text,
  formatFunction = text => text,
  onValidation,
  showValidationErrors = true,
  externalValidationMessage,
  onFocus,
  selectTextOnFocus,
  autoFocus = false,
  disabled = false,
  readOnly = false,
  placeholder,
  onBlur,
  secureTextEntry,
  editable,
  style,
  containerStyle,
  textStyle,
  children,
  ref,
  ...platformProps
}: TextInputProps) {
  const colors = useThemedColors()
  const keyboardAppearance = useKeyboardAppearance()
  const textOf = useEntryText()
  const errorId = useId()
  const field = useRef<Field>(null)
  const [text, setText] = useState(value ?? '')
  const [lastValue, setLastValue] = useState(value)
  const [isFocused, setFocused] = useState(false)
  const [wasEmpty, setWasEmpty] = useState(false)
  const [isPasswordShown, setPasswordShown] = useState(false)
  const [messageKey, setMessageKey] = useState<TextEntry>()

  if (value !== lastValue) {
    setLastValue(value)
    setText(value ?? '')
  }

  const isBlocked = disabled || readOnly
  const title = textOf(labelKey, label)
  const message = showValidationErrors && messageKey ? textOf(messageKey) : undefined
  const isRaised = isFocused || text !== '' || value !== ''
  const labelStyle = useFloatingLabel(isRaised)
  const textColor = disabled ? colors.input.text_disabled : colors.text
  const labelColor = disabled ? colors.input.text_disabled : colors.input.label

  useImperativeHandle(ref, () => ({
    focus: () => field.current?.focus(),
    blur: () => {
      field.current?.blur()
      setFocused(false)
    },
  }))
  useAutoFocus(field, autoFocus)

  // An iPhone corrects the last word as the field is left, and tells both before the next drawing.
  const undrawnText = useRef<string>(undefined)
  useLayoutEffect(() => {
    undrawnText.current = undefined
  })

  const forget = useEffectEvent(() => onValidation?.(true))
  useEffect(() => () => forget(), [])

  const examine = (content: string): ValidationResult =>
    requireValidation && content ? check(inputType, content, maxLength) : { isValid: true }
  const validate = (content: string) => {
    const result = examine(content)
    setMessageKey(result.validationMessage)
    return result.isValid
  }

  const { keyboardType } = { ...TYPING[inputType], ...platformProps }
  const change = (input: string) => {
    const content = filter(keyboardType?.endsWith('-pad') ? withPlainDigits(input) : input)
    undrawnText.current = content
    setText(content)
    if (requireValidation && validateOn === 'blur') {
      // On a phone a disabled save doesn't take the focus off the field, and would stay disabled.
      if (messageKey) onValidation?.(examine(content).isValid)
      return
    }
    if (requireValidation) {
      const isValid = validate(content)
      onValidation?.(isValid)
    }
    onChangeText?.(content)
  }

  const leave = () => {
    setFocused(false)
    const content = undrawnText.current ?? text
    const isValid = validate(content)
    if (isValid) {
      const result = formatFunction(content.trim())
      // What was typed must not stand there when the caller holds the result already.
      setText(result)
      onChangeText?.(result)
    }
    onValidation?.(isValid)
  }

  return (
    <View style={style}>
      <View
        {...keepFocus}
        onStartShouldSetResponder={() => !isBlocked}
        onResponderRelease={() => enterField(field.current)}
        style={[
          styles.box,
          {
            backgroundColor: disabled ? colors.input.background_disabled : colors.input.background,
            borderColor: isFocused ? colors.primary : 'transparent',
          },
          message !== undefined && [
            styles.boxWithError,
            { borderColor: colors.validation.error.background },
          ],
          containerStyle,
        ]}
      >
        <View style={styles.content}>
          {!!title && (
            <Animated.Text
              {...decorative}
              accessible={false}
              numberOfLines={1}
              style={[styles.label, { color: labelColor }, labelStyle]}
            >
              {title}
            </Animated.Text>
          )}
          <PlatformTextInput
            {...TYPING[inputType]}
            keyboardAppearance={keyboardAppearance}
            accessibilityLabel={title || placeholder}
            aria-disabled={disabled}
            {...fieldError(errorId, message)}
            // It grows with its text. One that scrolls by itself an iPhone leaves behind the keyboard.
            scrollEnabled={false}
            {...platformProps}
            ref={field}
            value={text}
            editable={editable ?? !isBlocked}
            secureTextEntry={secureTextEntry ?? (inputType === 'password' && !isPasswordShown)}
            onChangeText={change}
            // Android would also select the first letter of an empty field, as that changes its height, and
            // the second one would take its place.
            selectTextOnFocus={selectTextOnFocus && !(isFocused ? wasEmpty : text === '')}
            onFocus={event => {
              onFocus?.(event)
              setFocused(!isBlocked)
              setWasEmpty(text === '')
            }}
            onBlur={onBlur ?? leave}
            autoFocus={false}
            maxLength={requireValidation ? undefined : maxLength}
            // Where the label rests there is no room for a second text.
            placeholder={title && !isRaised ? undefined : placeholder}
            placeholderTextColor={labelColor}
            style={[
              styles.text,
              platformProps.multiline && growing,
              { color: textColor },
              textStyle,
            ]}
          />
        </View>
        {inputType === 'password' && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={textOf(
              isPasswordShown ? TEXT.A11Y_LABEL_HIDE_PASSWORD : TEXT.A11Y_LABEL_SHOW_PASSWORD,
            )}
            accessibilityHint={textOf(
              isPasswordShown ? TEXT.A11Y_HINT_HIDE_PASSWORD : TEXT.A11Y_HINT_SHOW_PASSWORD,
            )}
            onPress={() => setPasswordShown(!isPasswordShown)}
            style={styles.adornment}
          >
            <Icon
              iconSet="MaterialIcons"
              name={isPasswordShown ? 'visibility-off' : 'visibility'}
              size={22}
              color={disabled ? colors.input.text_disabled : colors.input.icon}
            />
          </Pressable>
        )}
        {children && <View style={styles.adornment}>{children}</View>}
      </View>
      {message !== undefined && (
        <View
          role="alert"
          aria-live="polite"
          nativeID={errorId}
          style={[styles.error, { backgroundColor: colors.validation.error.background }]}
        >
          <Icon
            iconSet="MaterialIcons"
            name="error-outline"
            size={Base.sizes.icon}
            color={colors.validation.error.icon}
          />
          <Text style={[styles.errorText, { color: colors.validation.error.icon }]}>{message}</Text>
        </View>
      )}
      {!!externalValidationMessage && (
        <Validation message={externalValidationMessage} style={styles.external} />
      )}
    </View>
  )
}

/** Moves the label between its place in the empty field and the one above the text. */
function useFloatingLabel(isRaised: boolean) {
  const [progress] = useState(() => new Animated.Value(isRaised ? 1 : 0))
  useEffect(() => {
    const move = Animated.timing(progress, {
      toValue: isRaised ? 1 : 0,
      duration: 200,
      useNativeDriver: false,
    })
    move.start()
    return () => move.stop()
  }, [isRaised, progress])

  const between = (resting: number, raised: number) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [resting, raised] })
  return {
    fontSize: between(Mixins.scale(16), Mixins.scale(12)),
    transform: [{ translateY: between(Mixins.scale(10), 0) }],
  }
}

function useAutoFocus(field: RefObject<Field | null>, isWanted: boolean) {
  const isStanding = useContext(StandingContext) ?? true
  useEffect(() => {
    if (!isWanted || !isStanding) return
    // What opens around the field sets the focus too, in the same drawing.
    const frame = requestAnimationFrame(() => field.current?.focus())
    return () => cancelAnimationFrame(frame)
  }, [isWanted, isStanding, field])
}

const LINE = FIELD_FONT_SIZE * 1.25

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Mixins.scale(56),
    paddingHorizontal: Base.spacing.sm,
    borderWidth: Mixins.scale(1),
    borderRadius: Base.spacing.xxs,
  },
  boxWithError: {
    borderBottomWidth: 0,
    borderBottomLeftRadius: 0,
    borderBottomRightRadius: 0,
  },
  content: { flex: 1, paddingVertical: Base.spacing.xxs },
  // Where it rests it lies over the field.
  label: { fontFamily: FONT_FAMILY, lineHeight: LINE, pointerEvents: 'none' },
  text: {
    fontFamily: FONT_FAMILY,
    fontSize: FIELD_FONT_SIZE,
    lineHeight: LINE,
    padding: 0,
    margin: 0,
    // The box shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  adornment: {
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Base.spacing.sm,
    marginRight: -Base.spacing.sm,
  },
  error: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: Base.spacing.xxs,
    paddingHorizontal: Base.spacing.sm,
    borderBottomLeftRadius: Base.spacing.xxs,
    borderBottomRightRadius: Base.spacing.xxs,
  },
  errorText: { flex: 1, marginLeft: Base.spacing.xs, fontSize: Mixins.scale(14) },
  external: {
    // Reaches up behind the round corners above it.
    zIndex: -1,
    marginTop: -Base.spacing.xs,
    paddingTop: 2 * Base.spacing.xs,
    marginBottom: Base.spacing.xs,
    borderBottomLeftRadius: Mixins.scale(4),
    borderBottomRightRadius: Mixins.scale(4),
  },
})
