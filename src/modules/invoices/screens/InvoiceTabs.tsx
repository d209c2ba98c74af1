import type { BottomTabBarProps } from '@react-navigation/bottom-tabs'
import { Platform, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Touchable } from '@/components/buttons/Touchable'
import { useKeyboard } from '@/components/hooks/useKeyboard'
import { Text } from '@/components/layout/Text'
import { Icon, type IconSet } from '@/components/media/Icon'
import { Base, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT, type TextEntry } from '@/i18n/texts'
import { selectHasInvoicingAccess } from '@/modules/session/store/permissionsReducer'
import { useAppSelector } from '@/store/hooks'

type TabLook = { iconSet: IconSet; iconName: string; iconSize: number; textKey: TextEntry }
type RouteDetail = TabLook & { routeName: string }

/** The module's tabs, in their order. */
export const routeDetails: RouteDetail[] = [
  {
    routeName: 'OrderList',
    iconSet: 'MaterialIcons',
    iconName: 'description',
    iconSize: Base.sizes.icon,
    textKey: TEXT.ORDERS,
  },
  {
    routeName: 'InvoiceList',
    iconSet: 'MaterialCommunityIcons',
    iconName: 'bank',
    iconSize: Base.sizes.icon,
    textKey: TEXT.INVOICES,
  },
]

/** Over these screens there is no bar, however they were reached. */
const RECORDS = ['OrderScreen', 'InvoiceScreen']

type Route = BottomTabBarProps['state']['routes'][number]

/** The screen that a tab shows, or is about to show: its stack exists only once it has been drawn. */
const screenOf = ({ state, params }: Route) =>
  state?.routes[state.index ?? 0]?.name ?? (params as { screen?: string } | undefined)?.screen

type InvoiceTabsProps = Pick<BottomTabBarProps, 'state' | 'navigation'> & {
  routeDetails: RouteDetail[]
}

/** The bar under the lists of orders and invoices. */
export function InvoiceTabs({ state, navigation, routeDetails: details }: InvoiceTabsProps) {
  const { surface } = useOldThemedColors()
  const { bottom } = useSafeAreaInsets()
  const [isKeyboardShown] = useKeyboard()
  const focused = state.routes[state.index]

  if (isKeyboardShown && Platform.OS === 'android') return null
  if (focused && RECORDS.includes(screenOf(focused) ?? '')) return null
  return (
    <View
      role="tablist"
      style={[
        styles.bar,
        { height: Mixins.scale(56) + bottom, paddingBottom: bottom, backgroundColor: surface },
      ]}
    >
      {state.routes.map(({ key, name }) => {
        const look = details.find(({ routeName }) => routeName === name)
        const isFocused = key === focused?.key
        const onPress = () => {
          const event = navigation.emit({ type: 'tabPress', target: key, canPreventDefault: true })
          if (!isFocused && !event.defaultPrevented) navigation.navigate(name)
        }
        return (
          look && (
            <TabBarButtonComponent key={name} {...look} focused={isFocused} onPress={onPress} />
          )
        )
      })}
    </View>
  )
}

type TabBarButtonProps = TabLook & { focused: boolean; onPress: () => void }

export function TabBarButtonComponent({
  focused,
  iconSet,
  iconName,
  iconSize,
  textKey,
  onPress,
}: TabBarButtonProps) {
  const colors = useOldThemedColors()
  const hasInvoices = useAppSelector(selectHasInvoicingAccess)
  if (textKey === TEXT.INVOICES && !hasInvoices) return null
  return (
    <Touchable role="tab" aria-selected={focused} onPress={onPress} style={styles.tab}>
      <Icon
        iconSet={iconSet}
        name={iconName}
        size={iconSize}
        color={focused ? colors.secondary : colors.icon_light}
      />
      <Text
        textKey={textKey}
        style={[styles.label, { color: focused ? colors.secondary : colors.text_light }]}
      />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    boxShadow: '0 -1px 4px rgba(0, 0, 0, 0.05)',
    elevation: 4,
  },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: Mixins.scale(12), textAlign: 'center' },
})
