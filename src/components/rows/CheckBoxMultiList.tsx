import { RowWithCheckBox } from './RowWithCheckBox'

type CheckBoxMultiListProps<Option> = {
  options: readonly Option[]
  /** The very records of `options` that are chosen. The caller adds and removes them. */
  selected: readonly Option[]
  keyExtractor: (option: Option) => string
  labelExtractor: (option: Option) => string
  onItemPress: (option: Option) => void
}

/** One row for each option, of which any number can be chosen. */
export const CheckBoxMultiList = <Option,>({
  options,
  selected,
  keyExtractor,
  labelExtractor,
  onItemPress,
}: CheckBoxMultiListProps<Option>) =>
  options.map(option => (
    <RowWithCheckBox
      key={keyExtractor(option)}
      label={labelExtractor(option)}
      checked={selected.includes(option)}
      onPress={() => onItemPress(option)}
    />
  ))
