/*
 * Checks what holds across the service's resources: selecting members with `fields`, filtering,
 * sorting and cutting lists, failures for bad input, calls from browsers, and uploaded files. Most
 * tests go through the client of employee 101; those about raw requests and headers use `fetch` or
 * `ask`, to control exactly what is sent. The tests share one service and nothing is reset between
 * them, so a change made in one is still there in the next.
 */
import assert from 'node:assert/strict'
import { ask, openService, test } from './testing.ts'

const service = await openService()
const kari = await service.as(101)

test('fields select members, at every depth', async () => {
  // The id is expected although the selections that use this never name it: a selected record
  // brings its id along.
  const manager = { id: 101, firstName: 'Kari', lastName: 'Nordmann' }
  const cases: [fields: string, expected: object][] = [
    ['name', { id: 2001, name: 'Nybygg' }],
    ['name, number', { id: 2001, name: 'Nybygg', number: '1901' }],
    ['id,projectManager(firstName,lastName)', { id: 2001, projectManager: manager }],
    // Behind a bare value parentheses change nothing; unknown names give nothing.
    ['name(*),nonsense,nonsense(id)', { id: 2001, name: 'Nybygg' }],
    ['projectManager(id)name', { id: 2001, name: 'Nybygg', projectManager: { id: 101 } }],
    // An address is a plain member, yet can be selected in; its country is a record of its own.
    ['deliveryAddress(city)', { id: 2001, deliveryAddress: { city: 'Bergen' } }],
    // What is named twice adds up.
    ['projectManager(firstName),projectManager(lastName)', { id: 2001, projectManager: manager }],
    // What does not exist is left out.
    ['endDate,name', { id: 2001, name: 'Nybygg' }],
  ]
  for (const [fields, expected] of cases) {
    // Selections contain commas, spaces and parentheses, so they are encoded before they go into
    // the address.
    const { value } = await kari.get(`project/2001?fields=${encodeURIComponent(fields)}`)
    assert.deepEqual(value, expected, fields)
  }
})

test('"*" reaches the records directly below and no further', async () => {
  const { value } = await kari.get('project/2001?fields=*')
  assert.equal(value.department.name, 'Prosjekt')
  // The department is one step below the project and comes with its own plain members, but its
  // manager would be a second step and is left out entirely, not given as a bare id.
  assert.equal('departmentManager' in value.department, false)
  assert.equal('access' in value, false, 'inner members stay inside')
  // Asking for no fields gives the same as asking for "*".
  assert.deepEqual((await kari.get('project/2001')).value, value)

  // The explicit selection goes deeper than "*" and adds to it: the name of the department still
  // comes from "*", while its manager brings only the id and the member asked for.
  const more = await kari.get('project/2001?fields=*,department(departmentManager(firstName))')
  assert.deepEqual(more.value.department, {
    id: 401,
    name: 'Prosjekt',
    departmentManager: { id: 101, firstName: 'Kari' },
  })
})

test('selections of the kind that the app sends reach what its screens read', async () => {
  // Works for single records and lists alike: a single one arrives as `value`, and of a list the
  // first entry is taken. The mark keeps a query that the path already has.
  const read = async (path: string, fields: string) => {
    const mark = path.includes('?') ? '&' : '?'
    const { value, values } = await kari.get(`${path}${mark}fields=${encodeURIComponent(fields)}`)
    return value ?? values[0]
  }
  const order = await read(
    'order/3001',
    'customer(*,currency(id,code),postalAddress(country)),orderLines(*,vatType(*),product(*)),attachment',
  )
  // `factor` was not asked for by name. It comes from the customer's "*", which covers the
  // currency one step below, and the narrower selection takes nothing away.
  assert.deepEqual(order.customer.currency, { id: 1, code: 'NOK', factor: 1 }, 'both add up')
  assert.equal(order.customer.postalAddress.country.id, 161)
  // The line points back to its order by id alone, even though "*" was asked of the line.
  assert.deepEqual(order.orderLines[0].order, { id: 3001 })
  assert.equal(order.orderLines[0].product.productUnit.nameShort, 'stk')
  // Tests for the key itself, since a member without a value has to be absent and not null.
  assert.equal('product' in order.orderLines[1], false, 'a free text has none')

  const invoice = await read(
    'supplierInvoice/7008',
    'voucher(id,postings(id,account(number),project(id,projectManager(id)),currency,type)),' +
      'approvalListElements(*,changes,department,project,employee)',
  )
  // A record named without parentheses, like `currency` here, comes with its own members, while
  // `account(number)` gives just the number and the id.
  assert.deepEqual(invoice.voucher.postings[0], {
    id: 70081,
    account: { id: 4300, number: 4300 },
    project: { id: 2002, projectManager: { id: 101 } },
    currency: { id: 1, code: 'NOK', factor: 1 },
    type: 'INVOICE_EXPENSE',
  })
  const [first, second] = invoice.approvalListElements
  assert.deepEqual([first.employee.firstName, first.changes], ['Ingrid', []])
  assert.equal(second.project.name, 'Nybygg')

  const line = await read(
    'project/orderline?projectId=2001&sorting=date',
    '*,product(*,productUnit(nameShort),currency(id,code)),currency(id,code)',
  )
  assert.equal(line.product.currency.code, 'NOK')
  const slip = await read('salary/payslip', 'specifications(amount,salaryType(number))')
  assert.deepEqual(slip.specifications[0], { amount: 52000, salaryType: { number: '100' } })
  const account = await read('bank/agreements', 'currency(code),balance(bookedAmount)')
  // `balance` has no id, unlike `currency`, because it is a plain member and not a record.
  assert.deepEqual(account, {
    id: 3,
    currency: { id: 1, code: 'NOK' },
    balance: { bookedAmount: 1400 },
  })
})

test('lists are filtered, then sorted, then cut', async () => {
  // Returns only the ids, in the order of the answer, so that each check below covers both the
  // choice and the sorting.
  const ids = async (query: string) =>
    (await kari.get(`project?fields=id&${query}`)).values.map(({ id }) => id)
  assert.deepEqual(await ids('isClosed=false&sorting=-number&count=3'), [2009, 2008, 2007])
  // Numbers are sorted by value, also those written as texts.
  await service.control('PATCH', 'records/project/2050', { number: '999' })
  // As texts "999" would come after "1901"; by value it comes first. The new number stays for the
  // rest of the file, but the checks that follow do not sort by it.
  assert.deepEqual(await ids('sorting=number&count=2'), [2050, 2012])
  // Where two are alike, their ids decide, in the same direction.
  assert.deepEqual(await ids('id=2008,2009&sorting=name'), [2008, 2009])
  assert.deepEqual(await ids('id=2008,2009&sorting=-name'), [2009, 2008])
  assert.equal((await ids('isClosed=false')).length, 125)
  // `from` counts entries to skip: 125 open projects less the first 100 leave 25, although 100
  // were asked for.
  assert.equal((await ids('isClosed=false&from=100&count=100')).length, 25)
  // Starting beyond the end gives an empty list, not a failure.
  assert.deepEqual(await ids('from=1000&count=100'), [])
})

test('input that cannot be read gets a failure, never a crash', async () => {
  // Sends the body as raw text under any content type, so that the two can be made to disagree or
  // the text can break off.
  const post = (body: string, type: string) =>
    fetch(`${service.origin}/connect/token`, {
      method: 'POST',
      body,
      headers: { 'content-type': type },
    })
  // All of these requests start while the table is being built; the loop below only waits for them
  // in turn.
  const cases: [string, Promise<Response>, number][] = [
    ['half a JSON text', post('{"a":', 'application/json'), 400],
    ['multipart without boundary', post('--x\r\n', 'multipart/form-data'), 400],
    ['multipart that breaks off', post('--x\r\n', 'multipart/form-data; boundary=x'), 400],
    ['a path that is no text', fetch(`${service.origin}/pages/%E0%A4%A`), 400],
    ['an unknown path', fetch(`${service.origin}/nowhere/monitor/status`), 404],
    ['no token', fetch(`${service.origin}/v2/project`), 401],
  ]
  for (const [name, answer, expected] of cases) {
    // The body is parsed as JSON in every case, so a failure that answered with plain text or a
    // page would break the test here.
    const { status, headers, ...rest } = await answer.then(async got => ({
      status: got.status,
      headers: got.headers,
      body: await got.json(),
    }))
    assert.equal(status, expected, name)
    // Failures need this header as well, or a browser would keep the answer from the calling page.
    assert.equal(headers.get('access-control-allow-origin'), '*', name)
    const { requestId, validationMessages } = rest.body as Record<string, unknown>
    assert.ok(requestId, name)
    assert.deepEqual(validationMessages, [], name)
  }
  assert.equal((await kari.get('project?count=many')).status, 400)
  // An id that is no number counts as a record that is not found, whereas an unreadable `count` is
  // bad input.
  assert.equal((await kari.get('project/abc')).status, 404)
})

test('a browser may call from anywhere', async () => {
  // The path does not exist and no token is sent, yet the answer is 204: a browser asks this
  // question ahead of the real request and without its credentials.
  const answer = await ask('OPTIONS', `${service.origin}/v2/no/such/path`, undefined, {
    origin: 'http://localhost:8081',
    'access-control-request-headers': 'authorization,x-provider',
  })
  assert.equal(answer.status, 204)
  // The origin is repeated as it was sent; requests without one get "*", as in the test above.
  assert.equal(answer.headers.get('access-control-allow-origin'), 'http://localhost:8081')
  assert.equal(answer.headers.get('access-control-allow-headers'), 'authorization,x-provider')
})

test('a picture comes back as it was sent', async () => {
  // These have to come through the form unchanged, as they are compared one by one at the end.
  const bytes = Buffer.from([0, 13, 10, 45, 45, 255, 13, 10, 13, 10])
  const form = new FormData()
  form.append('file', new File([bytes], 'bilde æ.jpg', { type: 'image/jpeg' }))
  // Read before the upload, because the version must rise by exactly one and the picture must get
  // a new id.
  const before = (await kari.get('employee/101')).value
  const { value } = await kari.put('employee/101/:changeProfilePicture', form)
  assert.equal(value.version, before.version + 1)
  assert.notEqual(value.pictureId, before.pictureId)

  // The token belongs to employee 102, so this also shows that a colleague can fetch the picture
  // of employee 101.
  const { body: token } = await service.control('POST', 'token', { employeeId: 102 })
  const picture = await fetch(`${service.origin}/v2/document/${value.pictureId}/content`, {
    headers: { authorization: btoa(`0:${token.token}`) },
  })
  assert.equal(picture.headers.get('content-type'), 'image/jpeg')
  // Wrapped in a Buffer because strict equality also compares the kind of object, and an
  // ArrayBuffer would never equal `bytes`.
  assert.deepEqual(Buffer.from(await picture.arrayBuffer()), bytes)
  const [kept] = (await service.control('GET', `records/document?employee=101&mimeType=image/jpeg`))
    .body
  // The letter outside ASCII shows that the file name is decoded correctly on its way through the
  // form.
  assert.equal(kept.fileName, 'bilde æ.jpg')
})
