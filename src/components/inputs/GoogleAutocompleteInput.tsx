import { useEffect, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { LdgPlaces } from '@/native/LdgPlaces'
import type { PlaceSuggestion } from '@/native/placesService'
import { inTime } from '@/platform/longestWait'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { updateHistory } from '@/store/searchHistoryActions'
import { historyForCurrentEmployeeSelector } from '@/store/searchHistorySelectors'
import { logger } from '@/utils/logger'
import { Mixins } from '../theme'
import { SearchableSelect } from './SearchableSelect'
import { Validation } from './Validation'

export type { PlaceSuggestion }

type GoogleAutocompleteInputProps = {
  value?: PlaceSuggestion
  label: string
  /** Told every text as it is typed, with an empty id, and every choice. */
  onChangeText?: (place: PlaceSuggestion) => void
  onSubmit?: (place: PlaceSuggestion) => void
  validationMessage?: string
  /** Descriptions that make no sense here, such as the trip's other end. */
  itemsHiddenFromHistory?: readonly string[]
  disabled?: boolean
  readOnly?: boolean
  hideIcon?: boolean
  style?: StyleProp<ViewStyle>
}

const SHORTEST_SEARCH = 2
/** How long the typing has to pause. */
const DELAY = 1000
/** In milliseconds. What was typed can be chosen only then. */
const LONGEST_SEARCH = 5000

/** The app's address field: suggests places for what is typed, and those chosen before. */
export function GoogleAutocompleteInput({
  value,
  label,
  onChangeText,
  onSubmit,
  validationMessage,
  itemsHiddenFromHistory = [],
  disabled,
  readOnly,
  hideIcon,
  style,
}: GoogleAutocompleteInputProps) {
  const dispatch = useAppDispatch()
  const employeeId = useAppSelector(getEmployeeId)
  const addresses = useAppSelector(historyForCurrentEmployeeSelector)?.addresses ?? []
  const [results, setResults] = useState<PlaceSuggestion[]>([])
  const [typed, setTyped] = useState<PlaceSuggestion>()
  /** The search that is waiting or under way. */
  const [search, setSearch] = useState<{ text: string }>()

  useEffect(() => {
    if (!search) return
    // Another search, or a choice, takes this one's place.
    let isWanted = true
    const timer = setTimeout(() => {
      inTime(LdgPlaces.autocompleteFromText(search.text), LONGEST_SEARCH)
        .then(places => {
          if (isWanted) setResults(places)
        })
        .catch((failure: unknown) =>
          logger.log.info(new Error('AutocompleteFromText method failed'), { failure }),
        )
        .finally(() => {
          if (isWanted) setSearch(undefined)
        })
    }, DELAY)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  }, [search])

  const forget = () => {
    setSearch(undefined)
    setResults([])
    setTyped(undefined)
  }
  const type = (text: string) => {
    if (!text) return
    const place = { id: '', description: text }
    if (text.length < SHORTEST_SEARCH) forget()
    else {
      setTyped(place)
      setSearch({ text })
    }
    onChangeText?.(place)
  }
  const choose = (place?: PlaceSuggestion) => {
    if (!place) return
    forget()
    onChangeText?.(place)
    if (employeeId !== null) dispatch(updateHistory(place, 'addresses', employeeId))
    onSubmit?.(place)
  }

  return (
    <View>
      <SearchableSelect
        testID="GoogleAutoCompleteSelect"
        label={label}
        value={value}
        // While a search runs, the list shows that instead.
        options={search ? [] : [...(typed ? [typed] : []), ...results]}
        fetching={!!search}
        history={addresses
          .filter(({ description }) => !itemsHiddenFromHistory.includes(description))
          .map(({ id, description }) => ({ id: id || '', description }))}
        keyExtractor={({ id }) => id}
        labelExtractor={({ description }) => description}
        valueExtractor={place => place}
        onUserSearch={type}
        onSelect={choose}
        preventSearchReset
        displayGoogleLogo
        disabled={disabled}
        isReadOnly={readOnly}
        hideIcon={hideIcon}
        containerStyle={[styles.field, style]}
      />
      {!!validationMessage && <Validation message={validationMessage} style={styles.validation} />}
    </View>
  )
}

export default GoogleAutocompleteInput

const INPUT_MARGIN = Mixins.scale(8)

const styles = StyleSheet.create({
  field: { marginBottom: INPUT_MARGIN },
  validation: {
    marginTop: -INPUT_MARGIN,
    marginBottom: INPUT_MARGIN,
    borderBottomLeftRadius: Mixins.scale(4),
    borderBottomRightRadius: Mixins.scale(4),
  },
})
