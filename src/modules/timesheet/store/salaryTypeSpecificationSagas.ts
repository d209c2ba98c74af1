import { all, call, put, select, type SagaGenerator } from 'typed-redux-saga'
import { isGone } from '@/api/failures'
import { onEvery } from '@/store/watch'
import { enumerateDaysBetweenDates, SERVER_FORMAT } from '@/utils/dates'
import { createWeekDays } from '../dateKeys'
import { ACTIONS } from './actions'
import { buildEntriesToDateMap, mapEntriesToDateField, updateExistingEntries } from './byDate'
import type {
  DateKey,
  NewSpecification,
  SalaryTypeSpecification,
  UnheardTry,
  WeekKey,
} from './records'
import * as requests from './requests'
import { getStateSalaryTypeSpecifications } from './timesheetSelectors'

/** Reads a range of days, both ends included. */
export function* requestSalaryTypeSpecifications(
  dateFrom: DateKey,
  dateTo: DateKey,
): SagaGenerator<void> {
  try {
    const before = yield* select(getStateSalaryTypeSpecifications)
    const specifications = yield* call(requests.readSalaryTypeSpecifications, dateFrom, dateTo)
    const held = yield* select(getStateSalaryTypeSpecifications)
    // Lines were saved meanwhile: the answer is older.
    if (held !== before) return yield* requestSalaryTypeSpecifications(dateFrom, dateTo)
    // A day without lines is not in the answer.
    const days = enumerateDaysBetweenDates(dateFrom, dateTo, SERVER_FORMAT)
    yield* put(
      ACTIONS.requestSalaryTypeSpecificationsDone({
        ...Object.fromEntries(days.map(date => [date, []])),
        ...mapEntriesToDateField(specifications),
      }),
    )
  } catch {
    yield* put(ACTIONS.requestSalaryTypeSpecificationsDone())
  }
}

/** Reads all days from the first to the last of these weeks. */
export function* requestSpecificationsOfWeeks(weeks: WeekKey[]) {
  const days = weeks.flatMap(createWeekDays).sort()
  const [first, last] = [days[0], days.at(-1)]
  if (first && last) yield* requestSalaryTypeSpecifications(first, last)
}

/** Deletes a line that was saved unheard before the user changed the input. */
function* takeBack({ item, known }: UnheardTry<NewSpecification>) {
  const lines = yield* call(requests.readSalaryTypeSpecifications, item.date, item.date)
  const left = requests.findPostedSpecification(lines, item, known)
  if (left) yield* call(requests.putSalaryTypeSpecification, { ...left, count: 0 })
  // The day may have been read with it since.
  const others = lines.filter(line => line !== left)
  yield* put(ACTIONS.requestSalaryTypeSpecificationsDone({ [item.date]: others }))
}

export function* postSalaryTypeSpecification({
  payload: { unheard = [], known, ...specification },
}: ReturnType<typeof ACTIONS.createSalaryTypeSpecification>) {
  try {
    for (const earlier of unheard) yield* takeBack(earlier)
    const created = yield* call(requests.postSalaryTypeSpecification, specification, known)
    const held = (yield* select(getStateSalaryTypeSpecifications))[created.date]
    // One that was saved unheard may have been read since.
    const others = held?.filter(({ id }) => id !== created.id)
    const changed = buildEntriesToDateMap(others, created)
    yield* put(ACTIONS.requestSalaryTypeSpecificationsDone(changed))
    return true
  } catch {
    yield* put(ACTIONS.requestSalaryTypeSpecificationsDone())
    return false
  }
}

function* change(specification: SalaryTypeSpecification) {
  const { id, date, count } = specification
  const held = (yield* select(getStateSalaryTypeSpecifications))[date]
  // Deleted by an earlier try that failed with another line.
  if (count <= 0 && !held?.some(other => other.id === id)) return true
  try {
    yield* call(requests.putSalaryTypeSpecification, specification)
    return true
  } catch (error) {
    return count <= 0 && isGone(error)
  }
}

export function* putSalaryTypeSpecification({
  payload: { overtimeEntries },
}: ReturnType<typeof ACTIONS.updateSalaryTypeSpecification>) {
  const changes = yield* all(overtimeEntries.map(specification => call(change, specification)))
  // Whatever has been changed is shown, also when another line was refused.
  for (const specification of overtimeEntries.filter((_, index) => changes[index])) {
    const held = yield* select(getStateSalaryTypeSpecifications)
    const changed = updateExistingEntries(held[specification.date], specification)
    yield* put(ACTIONS.requestSalaryTypeSpecificationsDone(changed))
  }
  const succeeded = changes.every(Boolean)
  if (!succeeded) yield* put(ACTIONS.requestSalaryTypeSpecificationsDone())
  return succeeded
}

export function* salaryTypeSpecificationSagas() {
  yield* onEvery(ACTIONS.createSalaryTypeSpecification, postSalaryTypeSpecification)
  yield* onEvery(ACTIONS.updateSalaryTypeSpecification, putSalaryTypeSpecification)
}
