import assert from 'node:assert/strict'
import { beforeEach } from 'node:test'
import { openService, test } from './testing.ts'

const service = await openService()
const kari = await service.as(101)
beforeEach(() => service.reset())

const rule = (given: object) => service.control('POST', 'rules', given)
const statuses = async (...paths: string[]) => {
  const seen = []
  for (const path of paths) seen.push((await kari.get(path)).status)
  return seen
}

test('a rule answers in place of the service, as often as told', async () => {
  await rule({ path: 'project', status: 500 })
  assert.deepEqual(await statuses('project', 'project'), [500, 200])

  await rule({ path: 'project/*', status: 409, times: 2 })
  assert.deepEqual(
    await statuses('project', 'project/2001', 'project/2002', 'project/2003'),
    [200, 409, 409, 200],
  )

  const { body } = await rule({ path: 'project/{id}', body: { value: { name: 'Satt' } }, times: 0 })
  assert.equal((await kari.get('project/2001')).value.name, 'Satt')
  assert.equal((await kari.get('project/settings')).status, 200)
  assert.equal((await kari.get('project/2001')).value.name, 'Satt')
  await service.control('DELETE', `rules/${body.id}`)
  assert.equal((await kari.get('project/2001')).value.name, 'Nybygg')
})

test('a status alone gets the body of its failure, and nothing is carried out', async () => {
  await rule({ method: 'PUT', path: 'timesheet/week/:complete', status: 503 })
  const refused = await kari.put('timesheet/week/:complete?weekYear=2026-10')
  assert.deepEqual([refused.status, refused.body.code], [503, 1004])
  const [week] = (await kari.get('timesheet/week?weekYear=2026-10')).values
  assert.equal(week.completed, false)
})

test('the oldest rule that fits method and query is used', async () => {
  await rule({ path: 'project', method: 'POST', status: 418 })
  await rule({ path: 'project', query: { count: 2 }, status: 500 })
  await rule({ path: 'project', status: 503 })
  assert.deepEqual(await statuses('project?count=1', 'project?count=2', 'project'), [503, 500, 200])
})

test('an answer is changed, delayed or never comes', async () => {
  await rule({
    path: 'project',
    merge: { values: [{ name: 'Annet', number: null }] },
  })
  const { values } = await kari.get('project?id=2001,2002&fields=name,number')
  assert.deepEqual(values, [
    { id: 2001, name: 'Annet' },
    { id: 2002, name: 'Kontor', number: '1902' },
  ])

  await rule({ path: 'project', delay: 300 })
  const start = Date.now()
  assert.equal((await kari.get('project')).status, 200)
  assert.ok(Date.now() - start >= 295)

  await rule({ path: 'project', drop: true })
  await assert.rejects(kari.get('project'))
  assert.equal((await kari.get('project')).status, 200)
})

test('a request is carried out, and its answer gets lost', async () => {
  await rule({ path: 'documentArchive/*', loseAnswer: true })
  const form = new FormData()
  form.append('file', new File(['abc'], 'unheard.png', { type: 'image/png' }))
  await assert.rejects(kari.post('documentArchive/reception', form))
  const { body } = await service.control('GET', 'records/document?fileName=unheard.png')
  assert.equal(body.length, 1)
})

test('what was received can be read', async () => {
  const form = new FormData()
  form.append('file', new File(['abc'], 'a.png', { type: 'image/png' }))
  await kari.put('employee/101/:changeProfilePicture', form)
  await kari.put('employee/preferences/0', { language: 'NO' })
  await fetch(`${service.origin}/collector/tp2`, { method: 'POST', body: '{"data":[1]}' })

  const { body } = await service.control('GET', 'requests')
  assert.deepEqual(
    body.map(({ method, path, status }: Record<string, unknown>) => [method, path, status]),
    [
      ['PUT', 'employee/101/:changeProfilePicture', 200],
      ['PUT', 'employee/preferences/0', 404],
      ['POST', '/collector/tp2', 200],
    ],
  )
  assert.deepEqual(body[0].body, { files: [{ name: 'a.png', type: 'image/png', size: 3 }] })
  assert.deepEqual(body[2].body, { data: [1] })
  const later = await service.control('GET', `requests?since=${body[1].n}`)
  assert.equal(later.body.length, 1)
})

test('records are added, found, changed and removed past every rule', async () => {
  const added = await service.control('POST', 'records/entry', [
    { employee: 101, project: 2001, activity: 501, date: '2026-03-09', hours: 3 },
    { employee: 101, project: 2002, activity: 501, date: '2026-03-09', hours: 4 },
  ])
  assert.deepEqual(
    added.body.map((entry: Record<string, unknown>) => [entry.hours, entry.chargeableHours]),
    [
      [3, 3],
      [4, 0],
    ],
  )
  const day = 'records/entry?employee=101&date=2026-03-09'
  await service.control('PATCH', `${day}&project=2002`, { hours: 5 })
  const found = (await service.control('GET', `${day}&project=2002`)).body
  assert.deepEqual(
    found.map(({ hours }: { hours: number }) => hours),
    [5],
  )
  await service.control('DELETE', day)
  assert.deepEqual((await service.control('GET', day)).body, [])

  // A change goes into nested records and leaves the rest of them.
  await service.control('PATCH', 'records/company/5094', { switches: { projectEnabled: false } })
  const { value } = await kari.get('mobileapp/rightsInfo')
  assert.deepEqual([value.projectEnabled, value.travelExpenseEnabled], [false, true])
})
