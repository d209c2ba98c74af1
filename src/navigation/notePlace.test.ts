import { NavigationService } from './navigationService'
import { notePlace } from './notePlace'

test('whoever has gone elsewhere, or is locked out, is not where they pressed', () => {
  let key = 'Order-1'
  NavigationService.setTopLevelNavigator({ getCurrentRoute: () => ({ key }) } as never)
  const isStillThere = notePlace()
  expect(isStillThere()).toBe(true)
  for (const elsewhere of ['Order-2', 'AutomaticAuth-1']) {
    key = elsewhere
    expect(isStillThere()).toBe(false)
  }
})
