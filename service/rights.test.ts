/*
 * Checks what employees with different rights get for the same kinds of request, and that a
 * changed right counts at once. The first test runs a table of cases, each as its own employee;
 * the second changes an employee's record through the control interface and then resets the
 * service.
 */
import assert from 'node:assert/strict'
import { openService, test } from './testing.ts'

const service = await openService()

const entry = (employee: number, project = 2001) => ({
  employee: { id: employee },
  project: { id: project },
  activity: { id: 501 },
  date: new Date().toISOString().slice(0, 10),
  hours: 1,
})

type Method = 'get' | 'post' | 'put'

test('everyone gets as far as his rights', async () => {
  const cases: [string, number, Method, string, unknown, number][] = [
    ['own hours', 102, 'post', 'timesheet/entry', entry(102), 201],
    ["another's hours", 102, 'get', 'timesheet/entry?employeeId=101', undefined, 403],
    ["hours in another's name", 102, 'post', 'timesheet/entry', entry(101), 403],
    ['hours without the right', 110, 'post', 'timesheet/entry', entry(110), 403],
    ['hours of a reader', 104, 'post', 'timesheet/entry', entry(104), 403],
    ['what a reader may do', 104, 'put', 'event/notification/:updateReadCursor?cursor=0', {}, 200],
    ['vacation without the right', 109, 'post', 'timesheet/allocated/list', [], 403],
    ['vacation with it', 102, 'post', 'timesheet/allocated/list', [], 201],
    ['lists are open', 110, 'get', 'project', undefined, 200],
    ["another company's project", 101, 'get', 'project/2901', undefined, 404],
    ['and work on it', 101, 'post', 'timesheet/entry', entry(101, 2901), 404],
    ['a suspended company', 305, 'get', 'project', undefined, 503],
  ]
  for (const [name, employee, method, path, body, status] of cases) {
    const answer = await (await service.as(employee))[method](path, body)
    assert.equal(answer.status, status, name)
    if (status === 403) assert.equal(answer.body.developerMessage, 'No access', name)
    if (status === 503) assert.equal(answer.body.code, 1004, name)
  }
})

test('a right can be taken away', async () => {
  const mona = await service.as(109)
  // `mona` was signed in before this change, so the refusal shows that rights are read from the
  // record at each request and not fixed at sign-in.
  await service.control('PATCH', 'records/employee/109', {
    flags: { userIsAllowedToRegisterHours: false },
  })
  assert.equal((await mona.post('timesheet/entry', entry(109))).status, 403)
  await service.reset()
  assert.equal((await mona.post('timesheet/entry', entry(109))).status, 201)
})
