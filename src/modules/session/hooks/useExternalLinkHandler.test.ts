import { copyToCache } from '@/platform/files'
import { createTestStore } from '@/testing/testStore'
import { handleLink } from './useExternalLinkHandler'

jest.mock('@/platform/files')
jest.mock('@/platform/crashReports')

test.each([
  ['file:///a/report.final.pdf', 'report.final'],
  ['file:///a/Faktura%20%C3%A5r', 'Faktura år'],
  ['content://mail/17', 'ledgora-5'],
  ['ledgora://login', undefined],
  ['https://example.com/a.pdf', undefined],
  ['no link', undefined],
])('%s', async (link, name) => {
  jest.mocked(copyToCache).mockResolvedValue('file:///cache/ledgora-5.pdf')
  const { getState } = createTestStore()
  await handleLink(link)
  expect(getState().image.files.map(file => file.name)).toEqual(name ? [name] : [])
  expect(getState().image.isExternal).toBe(name !== undefined)
  expect(getState().login.isLoginFromWeb).toBe(link === 'ledgora://login')
})

test('what another app shares joins the photos that wait', async () => {
  const photo = { path: 'file:///photo.jpg', mimeType: 'image/jpg', name: 'APP_1' }
  const { getState } = createTestStore({ image: { files: [photo], isFromCamera: true } })
  await handleLink('file:///a/Kvittering.pdf')
  const { files, isFromCamera } = getState().image
  expect(files.map(({ name }) => name)).toEqual(['APP_1', 'Kvittering'])
  expect(isFromCamera).toBe(true)
})
