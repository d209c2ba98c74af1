import { AppState } from 'react-native'
import { getAutoLoginUrl } from '@/utils/urls'
import { NavigationService } from './navigationService'
import { openWebPage } from './openWebPage'

jest.mock('@/utils/urls')

test.each([
  ['who waits for it', 'Payslip', 'active', true],
  ['who is locked out', 'PincodeLogin', 'active', false],
  ['who has left the app, and may come back locked', 'Payslip', 'background', false],
] as const)('a page signs on somebody %s', async (_, screen, state, opens) => {
  let key = 'Payslip'
  NavigationService.setTopLevelNavigator({ getCurrentRoute: () => ({ key }) } as never)
  AppState.currentState = 'active'
  jest.mocked(getAutoLoginUrl).mockImplementation(async () => {
    key = screen
    AppState.currentState = state
    return 'https://one.time'
  })
  const open = jest.fn()
  await openWebPage('/execute/login', open)
  expect(open).toHaveBeenCalledTimes(opens ? 1 : 0)
})
