import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { isFunctionsResponseError } from '@/api/failures'
import { HttpStatus } from '@/api/httpStatus'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { logger } from '@/utils/logger'
import type { MonthScore } from '../store/plantActions'
import { readPlantScore } from '../store/requests'

/**
 * The signed-in employee's plant as the service has it, read whenever the screen gains focus. The
 * score is undefined until the first answer.
 */
export function useGetPlantScore(
  isPlantActivated: boolean,
  monthScore: MonthScore,
): [score: number | undefined, monthScore: MonthScore] {
  const employeeId = useAppSelector(getEmployeeId)
  const isFocused = useIsFocused()
  const [reading, setReading] = useState<{ of: number; score: number; monthScore: MonthScore }>()

  useEffect(() => {
    if (!isFocused || !employeeId || !isPlantActivated) return
    readPlantScore(employeeId).then(
      answer =>
        setReading({ of: employeeId, score: answer.currentScore, monthScore: answer.monthScore }),
      (failure: unknown) => {
        const { status } = isFunctionsResponseError(failure) ? failure.response : {}
        // An employee without a plant yet.
        if (status === HttpStatus.NOT_FOUND)
          setReading(last =>
            last?.of === employeeId ? last : { of: employeeId, score: 0, monthScore: {} },
          )
        else logger.log.warning(failure)
      },
    )
  }, [employeeId, isFocused, isPlantActivated])

  return reading && reading.of === employeeId
    ? [reading.score, reading.monthScore]
    : [undefined, monthScore]
}
