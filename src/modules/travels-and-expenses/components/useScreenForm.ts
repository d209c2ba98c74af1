import { useState } from 'react'
import { Keyboard } from 'react-native'
import { askFirst } from '@/api/askFirst'
import { TEXT } from '@/i18n/texts'
import { useLeave } from '@/navigation/useLeave'
import { useWayBack } from '@/navigation/useWayBack'
import { useLeaveReport } from './useLeaveReport'

/**
 * What a form over a whole screen does: one thing at a time, after whose success it closes, while a
 * failure, which the client tells, leaves its input. Nobody leaves it meanwhile, nor drops what is
 * changed in it unasked.
 */
export function useScreenForm<Work extends string>(
  travelExpenseId: number,
  isChanged: boolean,
  onDiscard?: () => void,
) {
  const leave = useLeave()
  const leaveReport = useLeaveReport(travelExpenseId)
  /** What is being done. */
  const [work, setWork] = useState<Work>()
  /** What failed may stand there all the same: whoever changes everything back has to save that, too. */
  const [hasFailed, setFailed] = useState(false)
  const discard = () => {
    onDiscard?.()
    leave()
  }
  useWayBack(!!work || isChanged, () => {
    if (!work) askFirst(TEXT.WARNING_CONFIRM_DISCARD_CHANGES, discard)
  })

  const run = async (name: Work, request: () => Promise<unknown>) => {
    Keyboard.dismiss()
    setWork(name)
    try {
      await request()
      leaveReport()
    } catch {
      // The user may try again.
      setFailed(true)
    } finally {
      setWork(undefined)
    }
  }
  return { work, run, hasFailed }
}
