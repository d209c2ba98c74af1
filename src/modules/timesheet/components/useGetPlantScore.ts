import { useEffect, useState } from 'react'
import { isFunctionsResponseError } from '@/api/failures'
import { HttpStatus } from '@/api/httpStatus'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { useVisit } from '@/navigation/reopening'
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
  const visit = useVisit()
  const [reading, setReading] = useState<{ of: number; score: number; monthScore: MonthScore }>()

  useEffect(() => {
    if (!visit || !employeeId || !isPlantActivated) return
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
  }, [employeeId, visit, isPlantActivated])

  return reading && reading.of === employeeId
    ? [reading.score, reading.monthScore]
    : [undefined, monthScore]
}
