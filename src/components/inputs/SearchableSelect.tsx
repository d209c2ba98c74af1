import { useThemedColors } from '@ldg/loomwright-shared'
import { useState } from 'react'
import {
  ActivityIndicator,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { TEXT } from '@/i18n/texts'
import { decorative } from '../access/decorative'
import { useEntryText } from '../hooks/useEntryText'
import { useOutcome } from '../hooks/useOutcome'
import { Icon } from '../media/Icon'
import { Base, Mixins } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'
import { FieldTexts } from './FieldTexts'
import { SelectModal, type SelectModalProps } from './SelectModal'

type ListProps =
  | 'visible'
  | 'onRequestClose'
  | 'selected'
  | 'emptyStateText'
  | 'searchTextLabel'
  | 'labelExtractor'

export type SearchableSelectProps<Option> = Omit<SelectModalProps<Option>, ListProps> & {
  label: string
  labelExtractor: (option: Option) => string
  /** Shown while there is no value. */
  defaultDisplayValue?: string
  /** Tells whether what it reads could be read, if anything. If not, the list offers to try again. */
  onSelectOpen?: () => Promise<boolean> | boolean | void
  /** The user has left the list without a choice. */
  onSelectClose?: () => void
  isReadOnly?: boolean
  disabled?: boolean
  /** A spinner in the field; `fetching` is the one in the list. */
  isLoading?: boolean
  hideIcon?: boolean
  /** Turns the arrow into a way to take the value out. */
  onRemoveText?: () => void
  /** Opens or closes the list whenever it changes. */
  shouldSelectModalBeVisible?: boolean
  /** These two are finished texts. */
  emptyStateTextKey?: string
  searchTextKey?: string
  testID?: string
  containerStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
}

/** A form field that shows the chosen record and opens the list to choose another. */
export function SearchableSelect<Option>({
  label,
  defaultDisplayValue,
  onSelectOpen,
  onSelectClose,
  isReadOnly = false,
  disabled = false,
  isLoading = false,
  hideIcon = false,
  onRemoveText,
  shouldSelectModalBeVisible = false,
  emptyStateTextKey,
  searchTextKey,
  testID,
  containerStyle,
  style,
  ...list
}: SearchableSelectProps<Option>) {
  const { value, labelExtractor, onSelect, onCreate, userInputSelectProps } = list
  const colors = useThemedColors()
  const oldColors = useOldThemedColors()
  const textOf = useEntryText()
  const [isOpen, setOpen] = useState(shouldSelectModalBeVisible)
  const [wasWished, setWasWished] = useState(shouldSelectModalBeVisible)
  if (wasWished !== shouldSelectModalBeVisible) {
    setWasWished(shouldSelectModalBeVisible)
    setOpen(shouldSelectModalBeVisible)
  }

  const reading = useOutcome()
  const read = () => reading.follow(onSelectOpen?.() ?? true)

  const isBlocked = disabled || isReadOnly
  const isGreyed = disabled && !isReadOnly
  const hasIcon = !isBlocked && !hideIcon && !isLoading
  const icon = { iconSet: 'MaterialIcons', size: Base.sizes.icon, color: colors.icon } as const
  const shownValue = value ? labelExtractor(value) : defaultDisplayValue

  /** What leaves the list closes it first. */
  const closing =
    <Arguments extends unknown[]>(handler: (...values: Arguments) => void) =>
    (...values: Arguments) => {
      setOpen(false)
      handler(...values)
    }

  return (
    <View testID={testID} style={containerStyle}>
      <View
        style={[
          styles.field,
          {
            backgroundColor: colors.input.background,
            borderBottomColor: isGreyed ? oldColors.disabled : oldColors.input.indicator,
          },
          style,
        ]}
      >
        <Pressable
          testID="searchable_select_touchable"
          accessibilityRole="button"
          aria-busy={isLoading}
          disabled={isBlocked}
          onPress={() => {
            read()
            setOpen(true)
          }}
          style={styles.press}
        >
          <FieldTexts
            label={label}
            value={shownValue}
            labelColor={isGreyed ? oldColors.disabled : oldColors.input.label}
            valueColor={isGreyed ? oldColors.disabled : oldColors.input.text}
          />
          {isLoading && !isReadOnly && (
            <ActivityIndicator {...decorative} color={colors.icon} style={styles.spinner} />
          )}
          {hasIcon && !onRemoveText && <Icon {...icon} name="keyboard-arrow-right" />}
        </Pressable>
        {hasIcon && onRemoveText && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`${textOf(TEXT.BUTTON_REMOVE)}, ${label}`}
            onPress={onRemoveText}
            style={styles.remove}
          >
            <Icon {...icon} name="close" />
          </Pressable>
        )}
      </View>
      <SelectModal
        {...list}
        visible={isOpen}
        fetching={list.fetching || reading.isRunning}
        onRetry={list.onRetry ?? (reading.hasFailed ? read : undefined)}
        selected={value}
        emptyStateText={emptyStateTextKey}
        searchTextLabel={searchTextKey}
        onRequestClose={() => {
          setOpen(false)
          onSelectClose?.()
        }}
        onSelect={closing(onSelect)}
        onCreate={onCreate && closing(onCreate)}
        userInputSelectProps={
          userInputSelectProps && {
            ...userInputSelectProps,
            onUserInputSelect: closing(userInputSelectProps.onUserInputSelect),
          }
        }
      />
    </View>
  )
}

const styles = StyleSheet.create({
  field: { flexDirection: 'row', minHeight: Mixins.scale(56), borderRadius: Mixins.scale(4) },
  press: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: Base.spacing.sm,
  },
  spinner: { marginLeft: Base.spacing.xs },
  remove: { justifyContent: 'center', paddingHorizontal: Base.spacing.sm },
})
