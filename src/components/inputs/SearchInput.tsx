import { FONT_SIZE, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { TEXT } from '@/i18n/texts'
import { Text } from '../layout/Text'
import { outOfReach } from '../overlay/outOfReach'
import { SearchAdornment } from './SearchAdornment'
import { TextInput, type TextInputHandle } from './TextInput'

type SearchInputProps = {
  /** Told every change as it is typed. */
  onSearch: (text: string) => void
  /** Told when the field gains the focus, and when it loses it. */
  onIsSearching?: (isSearching: boolean) => void
  testID?: string
}

/** The search field of a list; "Cancel" ends the typing but keeps what was searched. */
export function SearchInput({ onSearch, onIsSearching, testID }: SearchInputProps) {
  const colors = useThemedColors()
  const field = useRef<TextInputHandle>(null)
  const [text, setText] = useState('')
  const [isSearching, setSearching] = useState(false)

  const search = (next: string) => {
    setText(next)
    onSearch(next)
  }
  const move = (toSearching: boolean) => {
    setSearching(toSearching)
    onIsSearching?.(toSearching)
  }
  const leave = () => {
    move(false)
    field.current?.blur()
  }

  return (
    <View style={styles.row}>
      <TextInput
        ref={field}
        testID={testID}
        labelKey={TEXT.SEARCH_PLACEHOLDER}
        autoCorrect={false}
        returnKeyType="search"
        value={text}
        onChangeText={search}
        onFocus={() => move(true)}
        onBlur={leave}
        style={styles.field}
      >
        <SearchAdornment hasText={!!text} color={colors.icon} onClear={() => search('')} />
      </TextInput>
      <Pressable
        accessibilityRole="button"
        // It can lie beyond the window's edge, and a key that leaves the field does the same.
        tabIndex={-1}
        {...outOfReach(!isSearching)}
        onPress={leave}
        style={styles.cancel}
      >
        <Text
          textKey={TEXT.BUTTON_CANCEL}
          style={{ color: colors.button.text_tertiary, fontSize: FONT_SIZE.MD }}
        />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  field: { flex: 1, margin: SPACING.MD },
  cancel: { justifyContent: 'center', marginLeft: SPACING.XXS },
})
