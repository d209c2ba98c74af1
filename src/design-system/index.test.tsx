import * as shared from '.'

test('the package offers its own names and nothing of its inside', () => {
  expect(Object.keys(shared).toSorted()).toEqual(
    `BORDER_RADIUS Banner Button COLORED_ICONS COLORED_ICON_KEYS FONT_FAMILY FONT_SIZE FONT_WEIGHT
    FeedbackFlow Header ICONS ICON_KEYS ICON_SIZE Icon InfoFlow PALETTE PaymentCard PressableRow Row
    SPACING SegmentedButton ShrinkPressable Skeleton Table Text ThemeContext ThemeProvider
    defaultColors dimensions getColorBasedOnNumber scale themedColors useThemeContext
    useThemedColors`.split(/\s+/),
  )
})
