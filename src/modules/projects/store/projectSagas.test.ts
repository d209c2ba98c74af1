import { waitFor } from '@testing-library/react-native'
import { clearImageTemp, saveImageData } from '@/modules/camera/store/imageReducer'
import { selectIsUploading } from '@/modules/camera/store/selectIsUploading'
import { sendKeptFiles } from '@/modules/camera/store/uploadFile'
import type { OrderLine } from '@/modules/invoices/store/records'
import { logout } from '@/modules/session/store/sessionActions'
import { createWeekDays, weekKey } from '@/modules/timesheet/dateKeys'
import { ACTIONS } from '@/modules/timesheet/store/actions'
import { openTab } from '@/navigation/openTab'
import { updateHistory } from '@/store/searchHistoryActions'
import { runAction } from '@/store/watch'
import { EMPLOYEE, FAULTS, openFeature, service, TODAY } from '@/testing/testService'
import { selectHoursPeriod, weeksOfThisMonth } from '../hoursPeriod'
import { ProjectActions } from './projectActions'
import { ORDERLINES_COUNT_PER_REQUEST } from './projectConstants'
import { projectSagas } from './projectSagas'
import { selectOrderLinesFrom } from './projectSelectors'
import { projectThunks } from './projectThunks'
import type { ProjectForm, ProjectListItem } from './records'

jest.mock('@/modules/camera/store/uploadFile')
jest.mock('@/navigation/isShown', () => ({ isShown: () => true }))
jest.mock('@/navigation/openTab')

const actions = ProjectActions

const FORM: ProjectForm = {
  name: 'Sauna (nord)',
  customer: { id: 4002, name: 'Fjord AS' },
  manager: { id: EMPLOYEE, department: { id: 401 } },
  startDate: TODAY,
  endDate: '',
  description: '',
}

const LINE: OrderLine = {
  id: 0,
  description: 'Maling',
  count: 2,
  isChargeable: true,
  date: TODAY,
  unitPriceExcludingVatCurrency: 100,
  discount: 0,
}

async function openProjects() {
  const app = await openFeature([projectSagas])
  const project = () => app.getState().projects.project
  return {
    ...app,
    project,
    list: () => app.getState().projects.projectsList,
    open: (id: number) => runAction(actions.requestProjectInfo(id)),
    showMore: () =>
      runAction(
        actions.requestOrderLines(
          project().id ?? 0,
          selectOrderLinesFrom(app.getState()),
          ORDERLINES_COUNT_PER_REQUEST,
        ),
      ),
    stored: async (projectId: number): Promise<OrderLine[]> =>
      (await app.read(`project/orderline?projectId=${projectId}&sorting=date`)).values,
  }
}

const ids = (records: { id: number }[]) => records.map(({ id }) => id)

test('the recent projects stand at the top, and no page brings one twice', async () => {
  const { dispatch, list, read } = await openProjects()
  // The lowest numbers: the last page holds hardly anything else.
  const recent = [2013, 2012, 2006]
  for (const id of recent.toReversed())
    dispatch(updateHistory({ id, displayName: '' }, 'projects', EMPLOYEE))
  await runAction(actions.initializeProjectsList())
  expect(ids(list().values).slice(0, 3)).toEqual([2013, 2012, 2009])

  await service.rule({ path: 'project', status: 500 })
  expect(await runAction(actions.requestProjects())).toBe(false)
  expect(list().values.length).toBeGreaterThan(99)
  expect(await runAction(actions.requestProjects())).toBe(true)
  const open: ProjectListItem[] = (await read('project?isClosed=false')).values
  expect(new Set(ids(list().values))).toEqual(new Set(ids(open)))
  expect(list().values).toHaveLength(open.length)
})

test('the newest search counts, also over a list that begins anew', async () => {
  const { dispatch, list } = await openProjects()
  await service.rule({ path: 'project/query', delay: 300 })
  const former = runAction(actions.initializeProjectsList(false, 'Bad'))
  const search = runAction(actions.requestSearchProjects('skole'))
  expect(await search).toBe(true)
  await former
  expect(ids(list().searchResult)).toEqual([2003])

  // Matches in the held list overtake a search that is on its way, or still waits for the next letter.
  for (const wait of [400, 0]) {
    await service.rule({ path: 'project/query', delay: 300 })
    const late = runAction(actions.requestSearchProjects('Kontor'))
    await new Promise(resolve => setTimeout(resolve, wait))
    dispatch(actions.requestProjectsSearchDone([]))
    await late
    expect(list().searchResult).toEqual([])
  }
})

test('of two projects opened one after the other, the second one shows, with nothing of the first', async () => {
  const { open, project, stored } = await openProjects()
  await service.rule({ path: 'project/2001', delay: 200 })
  void open(2001)
  await open(2003)
  expect(project().details?.id).toBe(2003)
  expect(project().orderLines.map(({ id }) => id)).toEqual(ids(await stored(2003)))
  expect(project().attachments).toEqual([])
})

test('a line belongs to the project for which it was sent', async () => {
  const { dispatch, open, project, stored } = await openProjects()
  await open(2001)
  await service.rule({ method: 'POST', path: 'project/orderline', delay: 300 })
  const saving = runAction(actions.requestAddOrderLine(LINE, true))
  await open(2002)
  expect(await saving).toBe(true)
  expect(project()).toMatchObject({ orderLines: [], orderLinesLoadingState: 'COMPLETED' })
  expect(await stored(2001)).toHaveLength(13)
  // It stands there on the way back to the page below.
  dispatch(actions.returnToProject(2001))
  expect(project()).toMatchObject({ id: 2001, details: { id: 2001 } })
  expect(project().orderLines.map(({ description }) => description)).toContain('Maling')
  dispatch(actions.returnToProject(2002))
  expect(project().id).toBe(2002)
})

test('photos are on their way until they arrive, whatever is read of their project meanwhile', async () => {
  const { getState, open, project } = await openProjects()
  let arrive!: (sent: Awaited<ReturnType<typeof sendKeptFiles>>) => void
  jest.mocked(sendKeptFiles).mockReturnValue(new Promise(resolve => (arrive = resolve)))
  await service.rule({ path: 'documentArchive/project/2001', delay: 300 })
  const opening = open(2001)
  await waitFor(() => expect(project().userAccessLoadingState).toBe('COMPLETED'))
  const sending = runAction(actions.requestAddAttachments(2001))
  for (const read of [() => opening, () => open(2001)]) {
    await read()
    expect(project().attachments).toHaveLength(3)
    expect(selectIsUploading(getState())).toBe(true)
  }
  arrive({ created: [], isComplete: true })
  await sending
  expect(selectIsUploading(getState())).toBe(false)
})

test('photos that have arrived lead to their project, unless another app has shared a file meanwhile', async () => {
  const { dispatch, open } = await openProjects()
  await open(2001)
  jest.mocked(sendKeptFiles).mockResolvedValue({ created: [], isComplete: true })
  const shared = { path: 'file:///Hotell.pdf', mimeType: 'application/pdf', name: 'Hotell' }
  dispatch(saveImageData({ files: [shared] }))
  jest.mocked(openTab).mockClear()
  await runAction(actions.requestAddAttachments(2001))
  expect(openTab).not.toHaveBeenCalled()
  dispatch(clearImageTemp())
  await runAction(actions.requestAddAttachments(2001))
  expect(openTab).toHaveBeenCalled()
})

test('pages go on after additions and deletions, without a gap and without a repetition', async () => {
  const { open, project, showMore, stored } = await openProjects()
  await open(2001)
  const [first, , third] = project().orderLines as [OrderLine, OrderLine, OrderLine]
  await runAction(actions.requestAddOrderLine(LINE, true))
  await service.rule({ method: 'DELETE', path: 'project/orderline/*', delay: 200, times: 2 })
  const deletions = [first, third].map(({ id }) => runAction(actions.requestDeleteOrderLine(id)))
  await service.rule({ path: 'project/orderline', status: 500 })
  expect(await showMore()).toBe(false)
  expect(await Promise.all([...deletions, showMore()])).toEqual([true, true, true])
  if (!project().allOrderLinesHaveBeenFetched) await showMore()
  expect(ids(project().orderLines)).toEqual(ids(await stored(2001)))
})

test.each(FAULTS)(
  'whatever goes wrong (%j), the next try leaves everything there once',
  async fault => {
    const { open, read, stored, list, getState } = await openProjects()
    await open(2003)
    const before = (await stored(2003)).length
    const tryTwice = async (path: string, action: Parameters<typeof runAction>[0]) => {
      // Before it sends, it looks at what is there.
      await service.fault(path, 1, fault)
      const isDone = await runAction(action)
      await service.endRules()
      expect(isDone || (await runAction(action))).toBe(true)
    }
    await tryTwice('project/orderline', actions.requestAddOrderLine(LINE, true))
    expect(await stored(2003)).toHaveLength(before + 1)
    await tryTwice('project', actions.requestCreateProject(FORM))
    const made = (await read('project/query?query=Sauna')).values
    expect(made).toHaveLength(1)
    expect(ids(list().values)).toEqual(ids(made))
    expect(getState().projects.project.orderLines).toHaveLength(before + 1)
  },
)

test('a mark whose change failed stands as it was, and one whose answer was lost as it is', async () => {
  const { dispatch, list, open, project } = await openProjects()
  await runAction(actions.requestSearchProjects('Nybygg'))
  await open(2001)
  const mark = () =>
    dispatch(projectThunks.updateIsReadyForInvoicing({ id: 2001, isReadyForInvoicing: true }))
  await service.rule({ method: 'PUT', path: 'project/2001', status: 500 })
  await mark()
  expect(project().details?.isReadyForInvoicing).toBe(false)
  await service.rule({ method: 'PUT', path: 'project/2001', loseAnswer: true })
  await mark()
  expect(project().details?.isReadyForInvoicing).toBe(true)
  expect(list().searchResult).toMatchObject([{ id: 2001, isReadyForInvoicing: true }])

  // Another project is opened above the page that waits for it.
  const late = mark()
  await open(2003)
  await late
  dispatch(actions.returnToProject(2001))
  expect(project().details?.isReadyForInvoicing).toBe(true)
})

test('a changed project has its new name in the list too', async () => {
  const { dispatch, list, open } = await openProjects()
  await runAction(actions.initializeProjectsList())
  await open(2001)
  await dispatch(projectThunks.updateProject({ id: 2001, data: FORM })).unwrap()
  await open(2001)
  expect(list().values.find(({ id }) => id === 2001)).toMatchObject({
    displayName: FORM.name,
    customer: { name: expect.any(String) },
  })
})

test("a project's hours fill the weeks of the month, then one week more, until the state is emptied", async () => {
  const { dispatch, getState, project } = await openProjects()
  const read = (weeks?: string[]) => runAction(actions.requestHours({ projectId: 2001, weeks }))
  const period = () => selectHoursPeriod(getState())
  const month = weeksOfThisMonth()
  await read(month)
  expect(period()).toEqual(month)
  const entries = Object.values(getState().timesheet.entries).flat()
  expect(entries.length).toBeGreaterThan(0)
  expect(entries.every(({ project }) => project?.id === 2001)).toBe(true)
  await read()
  expect(period()).toHaveLength(month.length + 1)

  const late = read()
  dispatch(ACTIONS.resetTimesheet())
  await late
  expect(period()).toEqual([])
  expect(project().hoursLoadingState).toBe('DORMANT')
  // The late request may still be on its way, and must not meet this.
  const dateFrom = createWeekDays(weekKey())[0]!
  await service.rule({ path: 'timesheet/entry', query: { dateFrom }, status: 500 })
  await read()
  expect(period()).toEqual([])
  await read()
  expect(period()).toEqual([weekKey()])
})

test('only the way of writing lines outlives the company', async () => {
  const { dispatch, getState, open } = await openProjects()
  await runAction(actions.initializeProjectsList())
  await open(2001)
  dispatch(actions.toggleIsUsingFreeText())
  dispatch(logout())
  const { projectsList, project, isUsingFreeText } = getState().projects
  expect([projectsList.values, project.details, isUsingFreeText]).toEqual([[], undefined, true])
})
