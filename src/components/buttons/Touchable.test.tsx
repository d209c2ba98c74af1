import { render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { Icon } from '../media/Icon'
import { Touchable } from './Touchable'
import { Touchable as AndroidTouchable } from './Touchable'

test.each([
  ['an iPhone', Touchable],
  ['Android', AndroidTouchable],
])('on %s a screen reader hears what a control is, and none of its glyphs', async (_, Control) => {
  await render(
    <Control role="tab" aria-selected>
      <Icon iconSet="MaterialIcons" name="home" testID="glyph" />
      <Text>Home</Text>
    </Control>,
  )
  expect(screen.getByRole('tab', { selected: true })).toBeTruthy()
  expect(screen.queryByTestId('glyph')).toBeNull()
})
