import { TEXT } from '@/i18n/texts'
import { savePhotos } from '@/modules/camera/saveToCameraRoll'
import {
  dropFiles,
  getFiles,
  type NewReports,
  type PickedFile,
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

const isUnheard = ({ sending }: PickedFile) => !!sending

/** Uploads the kept files to a report, or only these of them. */
const attachImages = createAppAsyncThunk(
  'ATTACH_IMAGES',
  async (
    report: number | { travelExpenseId: number; files: PickedFile[] },
    { dispatch, getState },
  ) => {
    const { travelExpenseId, files } =
      typeof report === 'number' ? { travelExpenseId: report, files: getFiles(getState()) } : report
    const saving = savePhotos()
    // What was sent without an answer is looked for as it went then. Others may have joined it since.
    const [unheard, others] = [files.filter(isUnheard), files.filter(file => !isUnheard(file))]
    for (const part of [unheard, others]) {
      if (!part.length) continue
      await requests.attachFiles(
        travelExpenseId,
        part.map(file => ({ ...file, name: fullName(file).replace(/[^A-Za-z0-9 ._-]/g, '') })),
        sendingNotes(part),
      )
      // They are in the report now, whatever comes, and in the album before they leave the phone.
      await saving
      dispatch(dropFiles(part))
    }
    // What has come meanwhile gets reports of its own.
    dispatch(setNewReports({}))
  },
)

type Tools = { dispatch: AppDispatch; getState: () => RootState }

/** What is wanted when it is pressed: another app may share one more file before the report is there. */
const notePress = ({ getState }: Tools) => ({
  files: getFiles(getState()),
  isStillThere: notePlace(),
})

/**
 * Makes these files costs of a report, and shows them there to who still waits for that. Whoever has gone
 * on is told, and so is who has shared another file since, which stands there now.
 */
async function attach(
  travelExpenseId: number,
  { files, isStillThere }: ReturnType<typeof notePress>,
  { dispatch, getState }: Tools,
) {
  const fileCount = files.length
  const read = () => dispatch(requestTravelExpenseItem({ travelExpenseId })).unwrap()
  const former = (await read())?.costs?.map(({ id }) => id) ?? []
  await dispatch(attachImages({ travelExpenseId, files })).unwrap()
  dispatch(travelsAndExpensesUtil.invalidateTags(['TravelsAndExpenses']))

  const costs = (await read().catch(() => undefined))?.costs
  const newCost = fileCount === 1 ? costs?.find(({ id }) => !former.includes(id)) : undefined
  if (isStillThere() && !getFiles(getState()).length) {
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
  (travelExpenseId: number, tools) => attach(travelExpenseId, notePress(tools), tools),
)

const attachToNewReport =
  (
    kind: keyof NewReports,
    create: (employeeId: number) => ReturnType<typeof requests.findReport>,
  ) =>
  async (_: void, tools: Tools) => {
    const { dispatch, getState } = tools
    const pressed = notePress(tools)
    const made = getState().image.newReports
    const report =
      (await requests.findReport(made?.[kind])) ?? (await create(getEmployeeId(getState()) ?? 0))
    if (!report) throw new Error('The service has made no report')
    dispatch(setNewReports({ ...made, [kind]: report.id }))
    // The client tells of a failed upload, whose files still wait. Nobody needs the empty report.
    await attach(report.id, pressed, tools)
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
