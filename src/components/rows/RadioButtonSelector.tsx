import { RowWithRadioButton } from './RowWithRadioButton'

type RadioButtonSelectorProps<Option> = {
  options: readonly Option[]
  /** The very record of `options` that is chosen; an equal copy is none. */
  selected?: Option | null
  keyExtractor: (option: Option) => string
  labelExtractor: (option: Option) => string
  onSelect: (option: Option) => void
}

/** One row for each option, of which one can be chosen. */
export const RadioButtonSelector = <Option,>({
  options,
  selected,
  keyExtractor,
  labelExtractor,
  onSelect,
}: RadioButtonSelectorProps<Option>) =>
  options.map(option => (
    <RowWithRadioButton
      key={keyExtractor(option)}
      label={labelExtractor(option)}
      checked={!!selected && selected === option}
      onPress={() => onSelect(option)}
    />
  ))
