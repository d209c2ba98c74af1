import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { askFirst } from '@/api/askFirst'
import { TEXT } from '@/i18n/texts'
import { readAgain } from '../store/readAgain'

/**
 * What a form over a whole screen does: one thing at a time, after whose success it closes, while a
 * failure, which the client tells, leaves its input. Its arrow asks before it throws that away.
 */
export function useScreenForm<Work extends string>(travelExpenseId: number, isChanged: boolean) {
  const navigation = useNavigation()
  /** What is being done. */
  const [work, setWork] = useState<Work>()

  const close = () => {
    if (navigation.isFocused()) navigation.goBack()
  }
  const run = async (name: Work, request: () => Promise<unknown>) => {
    setWork(name)
    try {
      await request()
      // Whoever has left by the phone's own way back isn't taken further back, but sees what came of it.
      if (navigation.isFocused()) navigation.goBack()
      else readAgain(travelExpenseId)
    } catch {
      // The user may try again.
    } finally {
      setWork(undefined)
    }
  }
  const back = () => {
    if (work) return
    if (isChanged) askFirst(TEXT.WARNING_CONFIRM_DISCARD_CHANGES, close)
    else close()
  }
  return { work, run, back }
}
