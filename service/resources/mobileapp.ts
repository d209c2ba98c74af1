import { get } from '../kernel/routes.ts'

/** What the company has and the employee may, told as one flat record of booleans. */
get('mobileapp/rightsInfo', ({ me, company }) => ({ ...company.switches, ...me.flags }))

get('mobileapp/workingHours', ({ me, company }) => ({
  employeeWorkingHours: me.workingHours,
  companyWorkingHours: company.workingHours,
}))

get('internal/pilotFeature/user', ({ me }) => me.pilotFeatures)
