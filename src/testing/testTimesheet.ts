import { plantSaga } from '@/modules/timesheet/store/plantSaga'
import type { TimesheetEntry } from '@/modules/timesheet/store/records'
import { salaryTypeSpecificationSagas } from '@/modules/timesheet/store/salaryTypeSpecificationSagas'
import { timeClockSagas } from '@/modules/timesheet/store/timeClockSagas'
import { timesheetSagas } from '@/modules/timesheet/store/timesheetSagas'
import { timesheetSettingsSagas } from '@/modules/timesheet/store/timesheetSettingsSagas'
import { weekSagas } from '@/modules/timesheet/store/weekSagas'
import { EMPLOYEE, type Fault, openFeature, service as anyService } from './testService'

export { alert, alerts, EMPLOYEE, FAULTS, TODAY } from './testService'

export const service = {
  ...anyService,
  /** After so many of its requests the hour registration meets a fault. */
  fault: (requests: number, fault: Fault) => anyService.fault('timesheet/*', requests, fault),
}

/** The hour registration of a signed-in employee, with the app's real reducers and sagas. */
export async function openTimesheet() {
  const { read, ...store } = await openFeature([
    timesheetSagas,
    timeClockSagas,
    salaryTypeSpecificationSagas,
    weekSagas,
    timesheetSettingsSagas,
    plantSaga,
  ])
  return {
    ...store,
    /** What the service holds of the days from `dateFrom` up to, not including, `dateTo`. */
    held: async (dateFrom: string, dateTo: string): Promise<TimesheetEntry[]> => {
      const query = `employeeId=${EMPLOYEE}&dateFrom=${dateFrom}&dateTo=${dateTo}`
      return (await read(`timesheet/entry?${query}`)).values
    },
  }
}
