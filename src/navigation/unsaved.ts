import { NavigationRouteContext } from '@react-navigation/native'
import { useContext, useEffect } from 'react'
import { placeOf } from './tellScreens'

const forms = new Set<{ screen?: string }>()

/** Tells that there is a form whose input goes with its screen. */
export function useUnsaved(isUnsaved: boolean) {
  const screen = useContext(NavigationRouteContext)?.key
  useEffect(() => {
    if (!isUnsaved) return
    const form = { screen }
    forms.add(form)
    return () => void forms.delete(form)
  }, [isUnsaved, screen])
}

/** Whether anything open would be lost if all screens were left. One that slides out is left already. */
export const isAnyUnsaved = () =>
  [...forms].some(({ screen }) => !screen || placeOf(screen) !== 'gone')

/** Whether the user would lose something with the screen in front. */
export const isFormInFront = () =>
  [...forms].some(({ screen }) => screen && placeOf(screen) === 'in front')
