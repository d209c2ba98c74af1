import { dispatch } from '@/store/handle'
import { openTimesheet, service, TODAY } from '@/testing/testTimesheet'
import { requestUpdatePlantScore } from './plantActions'

const UPDATE = '/functions/updatePlantScore'

const until = async (condition: () => boolean) => {
  for (let tries = 0; !condition() && tries < 200; tries++)
    await new Promise(resolve => setTimeout(resolve, 10))
}

const log = (date: string) => dispatch(requestUpdatePlantScore({ date }))

test.each([
  { what: 'shows itself when it has grown', date: TODAY, currentScore: 13, shown: true, trees: 0 },
  { what: 'counts a tree when full grown', date: TODAY, currentScore: 20, shown: true, trees: 1 },
  {
    what: 'keeps quiet about other days',
    date: '2025-03-11',
    currentScore: 11,
    shown: false,
    trees: 0,
  },
])('the plant $what', async ({ date, currentScore, shown, trees }) => {
  const { getState } = await openTimesheet()
  const plantStreaks = { plantStreak: 5, longestPlantStreak: 15 }
  await service.rule({ path: UPDATE, body: { currentScore, monthScore: {}, plantStreaks } })
  log(date)
  await until(() => !getState().plant.isLoading)
  expect(getState().plant).toMatchObject({
    newScore: currentScore,
    displayPlantNotification: shown,
    newTrees: trees,
    plantStreak: 5,
  })
})
