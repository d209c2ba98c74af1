import axios, { AxiosError, type AxiosResponse } from 'axios'
import { getFiles } from '@/modules/camera/store/imageReducer'
import { handleLink } from '@/modules/session/hooks/useExternalLinkHandler'
import { leaveCamera } from '@/navigation/openAbove'
import { createTestStore } from '@/testing/testStore'
import { showReport } from '../showReport'
import { attachmentThunks } from './attachmentThunks'

jest.mock('@/platform/files')
jest.mock('@/navigation/openAbove')
jest.mock('../showReport')

const adapter = axios.defaults.adapter
afterAll(() => {
  axios.defaults.adapter = adapter
})

const openApp = () =>
  createTestStore({
    session: { serverUrl: 'https://a.example', employeeId: 3 },
    encrypted: { sessionToken: 'active' },
    image: { files: [{ path: 'file:///a.jpg', mimeType: 'image/jpg', name: 'Taxi' }] },
  })

test.each(['travelExpense', 'travelExpense/16/attachment/list'])(
  'what another app shares during the POST of %s is neither sent along nor left out of sight',
  async path => {
    const { dispatch, getState } = openApp()
    let sent = 0
    axios.defaults.adapter = async config => {
      if (config.method === 'post') {
        if (config.url?.split('?')[0]?.endsWith(path)) await handleLink('file:///a/Hotell.pdf')
        if (config.data instanceof FormData) sent += config.data.getAll('file').length
      }
      const data = { value: { id: 16, costs: [] } }
      return { status: 200, headers: {}, data, config } as unknown as AxiosResponse
    }
    await dispatch(attachmentThunks.createExpenseAndAttachImage())
    expect(sent).toBe(1)
    expect(getFiles(getState()).map(({ name }) => name)).toEqual(['Hotell'])
    expect(leaveCamera).not.toHaveBeenCalled()
    expect(showReport).not.toHaveBeenCalled()
  },
)

test('what has arrived unheard is not sent again along with what another app shares before the next try', async () => {
  const { dispatch, getState } = openApp()
  const costs: { id: number }[] = []
  let isNetworkOut = false
  axios.defaults.adapter = async config => {
    if (config.data instanceof FormData) {
      isNetworkOut = !costs.length
      for (const _ of config.data.getAll('file')) costs.push({ id: costs.length + 1 })
    }
    if (isNetworkOut) throw new AxiosError('Lost', '', undefined, {})
    const data = { value: { id: 16, costs: [...costs] } }
    return { status: 200, headers: {}, data, config } as unknown as AxiosResponse
  }
  await dispatch(attachmentThunks.attachImages(16))
  isNetworkOut = false
  await handleLink('file:///a/Hotell.pdf')
  await dispatch(attachmentThunks.attachImages(16))
  expect(costs).toHaveLength(2)
  expect(getFiles(getState())).toEqual([])
})
