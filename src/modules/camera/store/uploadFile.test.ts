import { waitFor } from '@testing-library/react-native'
import axios, { type AxiosResponse } from 'axios'
import { switchCurrentLoginAccount } from '@/modules/session/store/sessionActions'
import type { LoginAccount } from '@/modules/session/store/types'
import { attachmentThunks } from '@/modules/travels-and-expenses/store/attachmentThunks'
import { createTestStore } from '@/testing/testStore'
import { getFiles } from './imageReducer'
import { RECEPTION_VOUCHER } from './receptionActions'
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
