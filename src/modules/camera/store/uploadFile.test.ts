import { waitFor } from '@testing-library/react-native'
import axios, { AxiosError, type AxiosResponse } from 'axios'
import { switchCurrentLoginAccount } from '@/modules/session/store/sessionActions'
import type { LoginAccount } from '@/modules/session/store/types'
import { attachmentThunks } from '@/modules/travels-and-expenses/store/attachmentThunks'
import { createTestStore } from '@/testing/testStore'
import { getFiles } from './imageReducer'
import { RECEPTION_PROJECT, RECEPTION_VOUCHER } from './receptionActions'
import { sendKeptFiles } from './uploadFile'

const adapter = axios.defaults.adapter
afterAll(() => {
  axios.defaults.adapter = adapter
})

test.each(['reception', 'report'])(
  'what comes to a %s after its user has left the account is not kept for the next one',
  async target => {
    const { dispatch, getState } = createTestStore({
      session: { serverUrl: 'https://a.example', employeeId: 3 },
      encrypted: { sessionToken: 'active' },
      image: { files: [{ path: 'file:///a.jpg', mimeType: 'image/jpg', name: 'Taxi' }] },
    })
    axios.defaults.adapter = async config => {
      if (config.method === 'post')
        dispatch(switchCurrentLoginAccount({ employee: { id: 4 } } as LoginAccount))
      return { status: 200, headers: {}, data: { value: { id: 1 } }, config } as AxiosResponse
    }
    if (target === 'report') await dispatch(attachmentThunks.attachImages(9))
    else await sendKeptFiles({ type: RECEPTION_VOUCHER }, 'ledger/voucher/importDocument')
    expect(getState().session.employeeId).toBe(4)
    expect(getFiles(getState())).toEqual([])
  },
)

test('what has arrived waits no longer, though another is still on its way', async () => {
  const [taxi, hotel] = ['Taxi', 'Hotel'].map(name => ({
    path: `file:///${name}.jpg`,
    mimeType: 'image/jpg',
    name,
  }))
  const { getState } = createTestStore({
    session: { serverUrl: 'https://a.example', employeeId: 3 },
    encrypted: { sessionToken: 'active' },
    image: { files: [taxi!, hotel!] },
  })
  const answers: (() => void)[] = []
  axios.defaults.adapter = config =>
    new Promise(resolve => {
      const answer = { status: 200, headers: {}, data: { value: { id: 1 } }, config }
      answers.push(() => resolve(answer as AxiosResponse))
    })
  const sending = sendKeptFiles({ type: RECEPTION_VOUCHER }, 'ledger/voucher/importDocument')
  await waitFor(() => expect(answers).toHaveLength(2))
  answers[1]!()
  await waitFor(() => expect(getFiles(getState())).toEqual([taxi]))
  answers[0]!()
  expect((await sending).isComplete).toBe(true)
})

/** What a project or a report holds. */
let documents: { id: number; fileName: string; amountCurrencyIncVat: number }[]
async function addDocument(fileName = 'Taxi.jpg', amountCurrencyIncVat = 0) {
  documents.push({ id: documents.length + 1, fileName, amountCurrencyIncVat })
}

const receipt = (place: number) => ({
  path: `file:///${place}.jpg`,
  mimeType: 'image/jpg',
  name: 'Taxi',
})

/** The app as it starts with the receipts that wait. `upload` is what becomes of each that is sent. */
function startApp(image: object, upload: () => Promise<void>) {
  jest.resetModules()
  const http = require('axios') as typeof import('axios')
  const { createTestStore } = require('@/testing/testStore') as typeof import('@/testing/testStore')
  const { sendKeptFiles } = require('./uploadFile') as typeof import('./uploadFile')
  const { attachmentThunks } =
    require('@/modules/travels-and-expenses/store/attachmentThunks') as typeof import('@/modules/travels-and-expenses/store/attachmentThunks')
  http.default.defaults.adapter = async config => {
    if (config.method === 'post') await upload()
    const data = { value: { id: documents.length, costs: documents }, values: documents }
    return { status: 200, headers: {}, data: structuredClone(data), config } as AxiosResponse
  }
  const { dispatch, getState } = createTestStore({
    session: { serverUrl: 'https://a.example', employeeId: 3 },
    encrypted: { sessionToken: 'active' },
    image,
  })
  return {
    stored: (): object => JSON.parse(JSON.stringify(getState().image)),
    send: async (target = 'project') => {
      if (target === 'report') await dispatch(attachmentThunks.attachImages(9))
      else await sendKeptFiles({ type: RECEPTION_PROJECT }, 'documentArchive/project/7')
    },
  }
}

test.each([
  ['project', 'had arrived'],
  ['project', 'was cut off'],
  ['report', 'had arrived'],
  ['report', 'was cut off'],
])(
  'a receipt for a %s that %s as the phone ended the app stands there once',
  async (target, fate) => {
    documents = []
    await addDocument()
    let giveUp = () => {}
    const upload = jest.fn(async () => {
      if (fate === 'had arrived') await addDocument()
      await new Promise<void>(resolve => (giveUp = resolve))
    })
    const ended = startApp({ files: [receipt(1)] }, upload)
    const sending = ended.send(target)
    await waitFor(() => expect(upload).toHaveBeenCalled())

    // Something else has come since.
    await addDocument('Toll.jpg', 64)
    const next = startApp(ended.stored(), addDocument)
    await next.send(target)
    expect(next.stored()).toMatchObject({ files: [] })
    expect(documents).toHaveLength(3)
    giveUp()
    await sending
  },
)

test('after the next start no receipt is taken for another one of its name', async () => {
  documents = []
  const upload = jest
    .fn(addDocument)
    .mockRejectedValueOnce(new AxiosError('Lost', '', undefined, {}))
  const ended = startApp({ files: [receipt(1), receipt(2)] }, upload)
  await ended.send()
  expect(ended.stored()).toMatchObject({ files: [receipt(1)] })
  await startApp(ended.stored(), addDocument).send()
  expect(documents).toHaveLength(2)
})

test('a receipt that is given another name for its next try is not taken for an older one of that name', async () => {
  documents = []
  await addDocument('Hotel.jpg')
  const upload = jest.fn().mockRejectedValue(new AxiosError('Lost', '', undefined, {}))
  const ended = startApp({ files: [receipt(1)] }, upload)
  await ended.send()
  const [renamed] = (ended.stored() as { files: object[] }).files
  await startApp({ files: [{ ...renamed, name: 'Hotel' }] }, () => addDocument('Hotel.jpg')).send()
  expect(documents).toHaveLength(2)
})

test.each(['project', 'report'])(
  'a receipt that a %s has refused is sent after the next start, whatever looks like it there by then',
  async target => {
    documents = []
    const refusal = { status: 422, data: {} } as AxiosResponse
    const upload = jest.fn().mockRejectedValue(new AxiosError('', '', undefined, {}, refusal))
    const ended = startApp({ files: [receipt(1)] }, upload)
    await ended.send(target)
    expect(upload).toHaveBeenCalled()
    await addDocument()
    await startApp(ended.stored(), addDocument).send(target)
    expect(documents).toHaveLength(2)
  },
)
