import type { NavigatorScreenParams } from '@react-navigation/native'
import { openTab } from '@/navigation/openTab'
import type { VoucherApprovalRoutes } from '@/navigation/routes'

/** Shows the invoices for approval, one of them or one of its costs, from anywhere in the app. */
export const openVouchers = <Name extends keyof VoucherApprovalRoutes>(
  ...[screen, params]: undefined extends VoucherApprovalRoutes[Name]
    ? [screen: Name]
    : [screen: Name, params: VoucherApprovalRoutes[Name]]
) =>
  openTab('HomeTab', {
    screen: 'Approvals',
    params: {
      screen: 'VoucherApprovals',
      params: { screen, params } as NavigatorScreenParams<VoucherApprovalRoutes>,
    },
  })
