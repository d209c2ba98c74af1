import type { BottomTabBarProps } from '@react-navigation/bottom-tabs'
import { TabButton, type TabLook } from '@/components/buttons/TabButton'
import { useKeyboard } from '@/components/hooks/useKeyboard'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { ModuleTabBar } from '@/navigation/ModuleTabBar'

export const tabDetails: Record<string, TabLook & { testID: string }> = {
  TravelExpenseApprovals: {
    iconSet: 'MaterialIcons',
    iconName: 'flight-takeoff',
    iconSize: Base.sizes.icon,
    textKey: TEXT.MODULE_TRAVELS_AND_EXPENSES,
    testID: 'TravelExpenseApprovalsTab',
  },
  VoucherApprovals: {
    iconSet: 'MaterialIcons',
    iconName: 'receipt',
    iconSize: Base.sizes.icon,
    textKey: TEXT.VOUCHERS,
    testID: 'VoucherApprovalsTab',
  },
}

type ApprovalTabsProps = Pick<BottomTabBarProps, 'state' | 'navigation'> & {
  tabDetails: typeof tabDetails
  /** How much waits; nothing while nobody knows. */
  counts: Record<string, number | undefined>
}

/** The bar under the two lists of what waits for approval. */
export function ApprovalTabs({ tabDetails: details, counts, ...bar }: ApprovalTabsProps) {
  const [isKeyboardShown] = useKeyboard()
  if (isKeyboardShown) return null
  return (
    <ModuleTabBar
      {...bar}
      lists={['TravelExpenseApprovalsList', 'VoucherApprovalList']}
      renderTab={(name, tab) => {
        const look = details[name]
        return look && <TabButton {...look} {...tab} count={counts[name]} />
      }}
    />
  )
}
