import { all, call } from 'typed-redux-saga'
import { logout, switchCurrentLoginAccount } from '@/modules/session/store/sessionActions'
import { account } from '@/testing/testApp'
import { createTestStore } from '@/testing/testStore'
import { signedIn } from './signedIn'

test.each([
  ['a switch', switchCurrentLoginAccount(account(2))],
  ['a logout', logout()],
])('after %s nothing is shown that the service answered before', (_, action) => {
  const store = createTestStore({}, function* () {
    yield* all(signedIn.sagas.map(saga => call(saga as () => Generator)))
  })
  store.dispatch(action)
  const types = store.actions.map(({ type }) => type)
  for (const { reducerPath } of signedIn.queries)
    expect(types).toContain(`${reducerPath}/resetApiState`)
})
