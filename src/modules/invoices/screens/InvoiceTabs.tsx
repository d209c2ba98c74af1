import type { BottomTabBarProps } from '@react-navigation/bottom-tabs'
import { Platform } from 'react-native'
import { TabButton, type TabLook } from '@/components/buttons/TabButton'
import { useKeyboard } from '@/components/hooks/useKeyboard'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { selectHasInvoicingAccess } from '@/modules/session/store/permissionsReducer'
import { ModuleTabBar } from '@/navigation/ModuleTabBar'
import { useAppSelector } from '@/store/hooks'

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

type InvoiceTabsProps = Pick<BottomTabBarProps, 'state' | 'navigation'> & {
  routeDetails: RouteDetail[]
}

/** The bar under the lists of orders and invoices. */
export function InvoiceTabs({ routeDetails: details, ...bar }: InvoiceTabsProps) {
  const [isKeyboardShown] = useKeyboard()
  if (isKeyboardShown && Platform.OS === 'android') return null
  return (
    <ModuleTabBar
      {...bar}
      lists={['OrderListScreen', 'InvoiceListScreen']}
      renderTab={(name, tab) => {
        const look = details.find(({ routeName }) => routeName === name)
        return look && <TabBarButtonComponent {...look} {...tab} />
      }}
    />
  )
}

type TabBarButtonProps = TabLook & { focused: boolean; onPress: () => void }

/** Who may not see invoices has no button for them. */
export function TabBarButtonComponent(props: TabBarButtonProps) {
  const hasInvoices = useAppSelector(selectHasInvoicingAccess)
  return props.textKey === TEXT.INVOICES && !hasInvoices ? null : <TabButton {...props} />
}
