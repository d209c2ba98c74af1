import { settleSave } from '@/modules/mileage/store/unsettledSaves'
import { getState } from '@/store/handle'
import { logger } from '@/utils/logger'
import { readAgain } from './readAgain'
import { dropNewReport, isMadeHere } from './requests'
import { selectIsAttachmentUploading } from './travelsAndExpensesSelectors'
import { writeInTurn } from './writeInTurn'

/** Takes back the report that was made for a form which couldn't be saved and is now discarded. */
export async function discardReport(id?: number) {
  // A receipt may be on its way to it.
  if (!id || !isMadeHere(id) || selectIsAttachmentUploading(getState())) return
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
