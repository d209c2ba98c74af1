/** One item for each key, with the sum of all its values as `count`. */
export function sumDuplicateValues<Item extends { count: number }>(
  items: Item[],
  valueOf: (item: Item) => number,
  keyOf: (item: Item) => unknown,
): Item[] {
  const sums = new Map<unknown, Item>()
  for (const item of items) {
    const first = sums.get(keyOf(item))
    sums.set(keyOf(item), { ...(first ?? item), count: (first?.count ?? 0) + valueOf(item) })
  }
  return [...sums.values()]
}
