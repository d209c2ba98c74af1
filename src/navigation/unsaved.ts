import { useEffect } from 'react'

const forms = new Set<object>()

/** Tells that there is a form whose input goes with its screen. */
export function useUnsaved(isUnsaved: boolean) {
  useEffect(() => {
    if (!isUnsaved) return
    const form = {}
    forms.add(form)
    return () => void forms.delete(form)
  }, [isUnsaved])
}

/** Whether anything open would be lost if all screens were left. */
export const isAnyUnsaved = () => forms.size > 0
