import { settleSave } from '@/modules/mileage/store/unsettledSaves'
import { logger } from '@/utils/logger'
import { readAgain } from './readAgain'
import { dropNewReport, isMadeHere } from './requests'
import { writeInTurn } from './writeInTurn'

/** Takes back the report that was made for a form which couldn't be saved and is now discarded. */
export async function discardReport(id?: number) {
  if (!id || !isMadeHere(id)) return
  try {
    await writeInTurn(id, async () => {
      await settleSave(id, { ignoreErrorMessage: true })
      await dropNewReport(id)
    })
    readAgain(id)
  } catch (failure) {
    logger.log.info(failure)
  }
}
