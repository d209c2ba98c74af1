import { render } from '@testing-library/react-native'
import { Alert } from 'react-native'
import { AlertHost, alert } from './alert'

jest.unmock('./alert')

const colors = { surface: '', title: '', message: '', button: '', destructive: '', border: '' }

test('a question from before the lock takes no answer, and is asked again after it', async () => {
  const show = jest.spyOn(Alert, 'alert').mockImplementation()
  const press = () => show.mock.lastCall![2]![0]!.onPress!()
  const answers: string[] = []
  const ask = (title: string) => alert(title, '', [{ onPress: () => answers.push(title) }])

  const { rerender } = await render(<AlertHost colors={colors} />)
  ask('old')
  await rerender(<AlertHost colors={colors} isLocked />)
  press()
  ask('of the PIN screen')
  press()
  expect(answers).toEqual(['of the PIN screen'])

  await rerender(<AlertHost colors={colors} />)
  expect(show.mock.calls.map(([title]) => title)).toEqual(['old', 'of the PIN screen', 'old'])
  press()
  expect(answers).toEqual(['of the PIN screen', 'old'])
})
