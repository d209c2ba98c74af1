import { removeSpecialCharacters, removeWhiteSpaces } from './texts'

type Figure = string | number | null | undefined

type Searched<Item> = {
  names: (item: Item) => (string | null | undefined)[]
  /** Numbers, amounts and dates, as the service writes them. */
  figures?: (item: Item) => Figure[]
  /** What the typed text loses before it is looked for. */
  clean?: (text: string) => string
}

/**
 * The records, of those that are held, in which the typed text occurs; all of them when nothing is left
 * of it. Names lose the same characters as the text, so that "Tak (nord)" finds itself. Figures are
 * compared as they stand: "12" finds the amount 1250.5, and "12505" doesn't.
 */
export function searchHeld<Item>(
  items: readonly Item[],
  text: string,
  { names, figures, clean = removeSpecialCharacters }: Searched<Item>,
): Item[] {
  const bare = (name: string) => removeWhiteSpaces(clean(name)).toLowerCase()
  const wanted = bare(text)
  return items.filter(
    item =>
      names(item).some(name => bare(name ?? '').includes(wanted)) ||
      figures?.(item).some(figure => String(figure ?? '').includes(wanted)),
  )
}
