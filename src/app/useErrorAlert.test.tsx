import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { errorAlertService } from '@/api/errorAlertService'
import { TEXT } from '@/i18n/texts'
import { setLanguage } from '@/modules/session/store/sessionActions'
import { alert } from '@/platform/alert'
import { copyText } from '@/platform/clipboard'
import { setError, type ErrorState } from '@/store/errorReducer'
import { createTestStore } from '@/testing/testStore'
import { useErrorAlert } from './useErrorAlert'

jest.mock('@/platform/alert', () => ({ alert: jest.fn() }))
jest.mock('@/platform/clipboard', () => ({ copyText: jest.fn(async () => {}) }))
jest.mock('@/platform/crashReports')

const shown = () => jest.mocked(alert).mock.calls
const press = (text: string, index = -1) =>
  act(async () => {
    shown()
      .at(index)?.[2]
      ?.find(button => button.text === text)
      ?.onPress?.()
  })

async function start() {
  jest.mocked(alert).mockClear()
  const store = createTestStore({ session: { language: 'en' } })
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store as never}>{children}</Provider>
  )
  await renderHook(useErrorAlert, { wrapper })
  return {
    dispatch: (action: { type: string }) => act(async () => void store.dispatch(action)),
    fail: (error: ErrorState) => act(async () => void store.dispatch(setError(error))),
  }
}

test('a request id is shown and copied by itself', async () => {
  const { fail } = await start()
  await fail({ messageKey: 'Plain', requestId: 'r1' })
  expect(shown()[0]).toMatchObject([
    'Something went wrong',
    'Plain \n\n Error code: r1',
    [{ text: 'Copy' }, { text: 'Close' }],
    { cancelable: false },
  ])
  await press('Copy')
  expect(copyText).toHaveBeenCalledWith('r1')
  expect(errorAlertService.getIsAlertVisible()).toBe(false)
})

test.each([
  ['an expired session, without its id,', TEXT.ERROR_AUTHENTICATION_FAILED_MESSAGE, ['Close']],
  ['what several requests fail for', TEXT.ERROR_UNEXPECTED_MESSAGE, ['Copy', 'Close']],
])('%s is told once at a time', async (_, messageKey, buttons) => {
  const { fail, dispatch } = await start()
  await fail({ messageKey, requestId: 'r1' })
  await fail({ messageKey, requestId: 'r2' })
  // The user's language comes with their data.
  await dispatch(setLanguage('no'))
  expect(shown()).toHaveLength(1)
  expect(shown()[0]?.[2]?.map(({ text }) => text)).toEqual(buttons)
  await press('Close')
  await fail({ messageKey })
  expect(shown()).toHaveLength(2)
  await press('Close')
})

test('who waits for the alert goes on after the last one, in the order asked', async () => {
  const { fail, dispatch } = await start()
  const done: string[] = []
  const wait = (name: string) => errorAlertService.onDismiss(() => done.push(name))
  wait('at once')
  const failing = fail({ messageKey: 'first' })
  // The alert itself opens a little later.
  wait('a')
  await failing
  wait('b')
  await fail({ messageKey: 'second' })
  await press('Close', 0)
  expect(done).toEqual(['at once'])
  await press('Close', 1)
  expect(done).toEqual(['at once', 'a', 'b'])

  const untold = fail({ messageKey: '' })
  wait('nothing to tell')
  await untold
  await dispatch({ type: 'LOGOUT' })
  expect(done).toContain('nothing to tell')
})
