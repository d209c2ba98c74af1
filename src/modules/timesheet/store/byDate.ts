import type { ByDate, SalaryTypeSpecification } from './records'

export function mapEntriesToDateField<Item extends { date: string }>(items: Item[]) {
  const byDate: ByDate<Item> = {}
  for (const item of items) (byDate[item.date] ??= []).push(item)
  return byDate
}

export const buildEntriesToDateMap = <Item extends { date: string }>(
  items: Item[] | undefined = [],
  item: Item,
): ByDate<Item> => ({ [item.date]: [...items, item] })

/** A specification whose count has become 0 is gone. */
export const updateExistingEntries = (
  items: SalaryTypeSpecification[] | undefined = [],
  { id, date, count }: SalaryTypeSpecification,
): ByDate<SalaryTypeSpecification> => ({
  [date]: items
    .map(item => (item.id === id ? { ...item, count } : item))
    .filter(item => item.count > 0),
})
