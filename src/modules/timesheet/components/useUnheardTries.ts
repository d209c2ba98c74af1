import isEqual from 'fast-deep-equal/es6'
import { useState } from 'react'
import { getState } from '@/store/handle'
import { selectIsNetworkOut } from '@/store/toastSlice'
import type { UnheardTry } from '../store/records'

/**
 * What a form has sent without an answer may have been saved all the same. When its user then saves
 * something else, only that counts, and the former has to go.
 */
export function useUnheardTries<Item>() {
  const [tries, setTries] = useState<UnheardTry<Item>[]>([])
  return {
    hasTries: tries.length > 0,
    /** The same once more is known by itself. */
    triesBefore: (next: Item) => tries.filter(({ item }) => !isEqual(item, next)),
    /** What the day held before the same was first sent: read since, it may hold that very item. */
    knownBefore: (next: Item) => tries.find(({ item }) => isEqual(item, next))?.known,
    /** To be told of each new item that wasn't saved, and what its day is known to have held before. */
    tellFailure: (item: Item, known?: number[]) => {
      if (known && selectIsNetworkOut(getState())) setTries([...tries, { item, known }])
    },
  }
}
