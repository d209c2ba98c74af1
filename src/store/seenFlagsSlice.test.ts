import { seenFlags, seenFlagsActions as actions, type SeenFlagsState } from './seenFlagsSlice'

const reduce = (list: { type: string }[], state?: SeenFlagsState) => list.reduce(seenFlags, state)

test('the access overview is counted up to its occasion', () => {
  const count = actions.increaseIsMyAccessOverviewSeenCount()
  const { infoFlows } = reduce([count, count, count, count]) as SeenFlagsState
  expect(infoFlows.isMyAccessOverviewSeen).toEqual({ isSeen: false, count: 3 })
})

test('a logout forgets all but the hint on the hour grid', () => {
  const seen = [
    actions.timesheetGridInfoSeen(),
    actions.inAppMessageSeen('m1'),
    actions.feedbackFlowSeen(),
    actions.setIsMyAccessOverviewSeen(),
    { type: 'LOGIN_FINISHED' },
  ]
  expect(reduce([...seen, { type: 'LOGOUT' }])).toEqual(reduce([actions.timesheetGridInfoSeen()]))
})

test('a state stored before the message list existed takes messages', () => {
  const old = { infoFlows: {} } as SeenFlagsState
  expect(reduce([actions.inAppMessageSeen('m1')], old)?.isAppMessageSeen).toEqual(['m1'])
})
