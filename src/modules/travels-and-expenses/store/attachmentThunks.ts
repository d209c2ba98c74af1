import { TEXT } from '@/i18n/texts'
import { savePhotos } from '@/modules/camera/saveToCameraRoll'
import {
  dropFiles,
  getFiles,
  type NewReports,
  setNewReports,
} from '@/modules/camera/store/imageReducer'
import { sendingNotes } from '@/modules/camera/store/sendingNotes'
import { fullName } from '@/modules/camera/store/uploadFile'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { notePlace } from '@/navigation/notePlace'
import { layAbove, leaveCamera } from '@/navigation/openAbove'
import { isFormInFront } from '@/navigation/unsaved'
import { createAppAsyncThunk } from '@/store/createAppAsyncThunk'
import type { AppDispatch, RootState } from '@/store/rootReducer'
import { toastActions, ToastType } from '@/store/toastSlice'
import { showReport } from '../showReport'
import * as requests from './requests'
import { requestTravelExpenseItem } from './requestTravelExpenseItem'
import { travelsAndExpensesUtil } from './travelsAndExpensesApi'

/** Uploads the kept files to a report. */
const attachImages = createAppAsyncThunk(
  'ATTACH_IMAGES',
  async (travelExpenseId: number, { dispatch, getState }) => {
    const files = getFiles(getState())
    const saving = savePhotos()
    await requests.attachFiles(
      travelExpenseId,
      files.map(file => ({ ...file, name: fullName(file).replace(/[^A-Za-z0-9 ._-]/g, '') })),
      sendingNotes(files),
    )
    // They are in the report now, whatever comes, and in the album before they leave the phone.
    await saving
    // What has come meanwhile gets reports of its own.
    dispatch(setNewReports({}))
    dispatch(dropFiles(files))
  },
)

type Tools = { dispatch: AppDispatch; getState: () => RootState }

/**
 * Makes the kept files costs of a report, and shows them there to who still waits for that. Whoever has gone
 * on is told.
 */
async function attach(
  travelExpenseId: number,
  isStillThere: ReturnType<typeof notePlace>,
  { dispatch, getState }: Tools,
) {
  const fileCount = getFiles(getState()).length
  const read = () => dispatch(requestTravelExpenseItem({ travelExpenseId })).unwrap()
  const former = (await read())?.costs?.map(({ id }) => id) ?? []
  await dispatch(attachImages(travelExpenseId)).unwrap()
  dispatch(travelsAndExpensesUtil.invalidateTags(['TravelsAndExpenses']))

  const costs = (await read().catch(() => undefined))?.costs
  const newCost = fileCount === 1 ? costs?.find(({ id }) => !former.includes(id)) : undefined
  if (isStillThere()) {
    leaveCamera()
    return showReport(travelExpenseId, newCost, isFormInFront() ? layAbove : undefined)
  }
  dispatch(
    toastActions.setToast({
      type: ToastType.Success,
      titleKey:
        fileCount > 1 ? TEXT.CONFIRMATION_MODAL_TITLE_MULTIPLE : TEXT.CONFIRMATION_MODAL_TITLE,
      messageKey: TEXT.TRAVELS_AND_EXPENSES,
      visibilityTime: 2000,
    }),
  )
}

const attachImageFromTravelExpenseModule = createAppAsyncThunk(
  'ATTACH_IMAGE_FROM_TRAVEL_EXPENSE_MODULE',
  (travelExpenseId: number, tools) => attach(travelExpenseId, notePlace(), tools),
)

const attachToNewReport =
  (
    kind: keyof NewReports,
    create: (employeeId: number) => ReturnType<typeof requests.findReport>,
  ) =>
  async (_: void, tools: Tools) => {
    const { dispatch, getState } = tools
    const isStillThere = notePlace()
    const made = getState().image.newReports
    const report =
      (await requests.findReport(made?.[kind])) ?? (await create(getEmployeeId(getState()) ?? 0))
    if (!report) throw new Error('The service has made no report')
    dispatch(setNewReports({ ...made, [kind]: report.id }))
    // The client tells of a failed upload, whose files still wait. Nobody needs the empty report.
    await attach(report.id, isStillThere, tools)
      .catch(() => requests.dropNewReport(report.id))
      .catch(() => undefined)
  }

const createTravelAndAttachImage = createAppAsyncThunk(
  'CREATE_TRAVEL_AND_ATTACH_IMAGE',
  attachToNewReport('travel', requests.createTravel),
)

const createExpenseAndAttachImage = createAppAsyncThunk(
  'CREATE_EXPENSE_AND_ATTACH_IMAGE',
  attachToNewReport('expense', requests.createExpense),
)

/** How receipts come into reports. */
export const attachmentThunks = {
  attachImages,
  attachImageFromTravelExpenseModule,
  createTravelAndAttachImage,
  createExpenseAndAttachImage,
}
