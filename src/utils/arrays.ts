/** The list without the items whose key an earlier one already has. */
export function uniqueBy<Item>(list: readonly Item[], keyOf: (item: Item) => unknown): Item[] {
  const seen = new Set<unknown>()
  return list.filter(item => {
    const isNew = !seen.has(keyOf(item))
    seen.add(keyOf(item))
    return isNew
  })
}

/** A list with its next page. A row that has moved at the service meanwhile comes in both, and stays one. */
export const withPage = <Row extends { id: number }>(rows: readonly Row[], page: readonly Row[]) =>
  uniqueBy([...rows, ...page], ({ id }) => id)
