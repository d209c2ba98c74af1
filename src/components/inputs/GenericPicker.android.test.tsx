import { act, render } from '@testing-library/react-native'
import { setOverlaysLocked } from '../overlay/lock'
import { GenericPicker } from './GenericPicker.android'

const mockBlur = jest.fn()

jest.mock('@react-native-picker/picker', () => ({
  Picker: class extends jest.requireActual<typeof import('react')>('react').Component {
    static Item = () => null
    blur = mockBlur
    render = () => null
  },
}))

test("a lock takes the system's list away", async () => {
  const ignore = () => {}
  await render(
    <GenericPicker label="" data={[]} selected="" onTurn={ignore} onChoose={ignore} style={{}}>
      {null}
    </GenericPicker>,
  )
  expect(mockBlur).not.toHaveBeenCalled()
  await act(() => setOverlaysLocked(true))
  expect(mockBlur).toHaveBeenCalledTimes(1)
})
