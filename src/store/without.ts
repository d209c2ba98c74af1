/** A copy of a record that lacks the given members. */
export const without = (record: object, ...names: string[]): Record<string, unknown> =>
  Object.fromEntries(Object.entries(record).filter(([name]) => !names.includes(name)))
