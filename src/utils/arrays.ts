/** The list without the items whose key an earlier one already has. */
export function uniqueBy<Item>(list: readonly Item[], keyOf: (item: Item) => unknown): Item[] {
  const seen = new Set<unknown>()
  return list.filter(item => {
    const isNew = !seen.has(keyOf(item))
    seen.add(keyOf(item))
    return isNew
  })
}
