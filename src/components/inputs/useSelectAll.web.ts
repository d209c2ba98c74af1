import { useRef } from 'react'
import type { useSelectAll as onPhone } from './useSelectAll'

type FieldEvent = { target: unknown }

/**
 * Selects all of a field that gains the focus, so that typing replaces it. The toolkit does it a
 * moment later, when a quick hand has typed the first digit already.
 */
export function useSelectAll(): ReturnType<typeof onPhone> {
  // The press that brings the focus also puts the cursor somewhere.
  const isFresh = useRef(false)
  const select = ({ target }: FieldEvent) => (target as HTMLInputElement).select()
  return {
    onFocus: (event: FieldEvent) => {
      isFresh.current = true
      select(event)
    },
    onClick: (event: FieldEvent) => {
      if (isFresh.current) select(event)
      isFresh.current = false
    },
    onKeyPress: () => {
      isFresh.current = false
    },
  } as ReturnType<typeof onPhone>
}
