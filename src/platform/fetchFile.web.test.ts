import { fetchFile } from './fetchFile.web'

const answer = (status: number) => ({
  ok: status < 400,
  status,
  arrayBuffer: async () => new Uint8Array([1, 2, 3]).buffer,
})

const as = (token: string) => ({ headers: { Authorization: token }, isKept: true })

test('a kept file is read once by each session, and never after a failure', async () => {
  const fetched = jest.fn(async () => answer(200))
  global.fetch = fetched as never
  fetched.mockResolvedValueOnce(answer(500))
  await expect(fetchFile('/pdf', as('kari'))).rejects.toThrow('500')

  const first = await fetchFile('/pdf', as('kari'))
  first.fill(0)
  expect([...(await fetchFile('/pdf', as('kari')))]).toEqual([1, 2, 3])
  expect(fetched).toHaveBeenCalledTimes(2)

  await fetchFile('/pdf', as('ola'))
  await fetchFile('/pdf', { ...as('kari'), isKept: false })
  expect(fetched).toHaveBeenCalledTimes(4)
})
