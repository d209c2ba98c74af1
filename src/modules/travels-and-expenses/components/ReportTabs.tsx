import {
  BORDER_RADIUS,
  FONT_SIZE,
  FONT_WEIGHT,
  scale,
  SPACING,
  useThemedColors,
} from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Pressable } from '@/design-system/components/Pressable'
import { TEXT, type TextKey } from '@/i18n/texts'
import { TravelExpenseType } from '../store/records'

const TABS: [TravelExpenseType, TextKey][] = [
  [TravelExpenseType.OPEN, 'OPEN_TRAVELS_AND_EXPENSES'],
  [TravelExpenseType.DELIVERED, 'STATE_DELIVERED'],
]

type ReportTabsProps = { shown: TravelExpenseType; onSwitch: () => void }

/** One switch of two halves: wherever it is pressed, the other tab comes. */
export function ReportTabs({ shown, onSwitch }: ReportTabsProps) {
  const { switch: track, input, text, travelsAndExpenses } = useThemedColors()
  return (
    <View style={{ backgroundColor: travelsAndExpenses.header.background }}>
      <View role="tablist" style={[styles.track, { backgroundColor: track }]}>
        {TABS.map(([type, title]) => {
          const isShown = type === shown
          return (
            <Pressable
              key={type}
              role="tab"
              aria-selected={isShown}
              onPress={onSwitch}
              style={[styles.half, isShown && { backgroundColor: input.background }]}
            >
              <Text
                textKey={TEXT[title]}
                style={[styles.title, { color: text }, isShown && styles.shownTitle]}
              />
            </Pressable>
          )
        })}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  track: {
    flexDirection: 'row',
    height: scale(38),
    marginHorizontal: SPACING.MD,
    marginBottom: SPACING.SM,
    borderRadius: BORDER_RADIUS.XXL,
  },
  half: {
    flex: 1,
    margin: SPACING.XXS,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BORDER_RADIUS.XXL,
  },
  title: { fontSize: FONT_SIZE.XXS },
  shownTitle: { fontWeight: FONT_WEIGHT.MEDIUM },
})
