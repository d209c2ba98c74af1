type Keyed = { id: number; timesheetEntryId?: number }

/** Entries and clocks are numbered apart, and what is still being saved has no number yet. */
export const keyOf = ({ id, timesheetEntryId }: Keyed, index: number) =>
  id < 1 ? `new ${index}` : `${timesheetEntryId ?? 'entry'} ${id}`
