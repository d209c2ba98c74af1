import { useState } from 'react'

/**
 * The ids of the rows that the user has chosen, in that order. What the list has lost since doesn't count
 * any more, whatever a search shows of it.
 */
export function useSelection<Row extends { id: number }>(rows: readonly Row[]) {
  const [chosen, setChosen] = useState<number[]>([])
  const selected = chosen.filter(id => rows.some(row => row.id === id))
  return {
    selected,
    toggle: ({ id }: Row) =>
      setChosen(selected.includes(id) ? selected.filter(other => other !== id) : [...selected, id]),
    clear: () => setChosen([]),
  }
}
