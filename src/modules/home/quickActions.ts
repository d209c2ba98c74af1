import type { IconKey } from '@ldg/loomwright-shared'
import { createSelector } from '@reduxjs/toolkit'
import type { TextKey } from '@/i18n/texts'
import { type PermissionSet, selectPermissions } from '@/modules/session/store/permissionsReducer'
import type { TimesheetCompanySettings } from '@/modules/timesheet/store/records'
import { companySettingsSelector } from '@/modules/timesheet/store/timesheetSelectors'
import type { QuickAction } from './store/homeActions'
import { selectQuickActionsActive } from './store/homeSelectors'

/** What a round button shows and says. */
export type QuickActionLook = {
  title: TextKey
  /** A glyph of the icon font, or a drawing of the design system. */
  icon: { glyph: string } | { drawing: IconKey }
  accessibilityLabel: TextKey
  accessibilityHint: TextKey
}

export type QuickActionOption = QuickActionLook & {
  id: Exclude<QuickAction, 'review'>
  description: TextKey
  isSupported: (rights: PermissionSet, company: TimesheetCompanySettings) => boolean
}

/** In the order of the bar. */
const OPTIONS: QuickActionOption[] = [
  {
    id: 'invoice',
    title: 'INVOICE',
    description: 'INVOICE_QUICK_ACTION_DESCRIPTION',
    icon: { glyph: 'file-document-outline' },
    accessibilityLabel: 'A11Y_LABEL_INVOICE',
    accessibilityHint: 'A11Y_HINT_INVOICE',
    isSupported: rights => rights.hasInvoicingModuleAccess,
  },
  {
    id: 'expense',
    title: 'EXPENSE',
    description: 'EXPENSE_QUICK_ACTION_DESCRIPTION',
    icon: { drawing: 'ShoppingBagIcon' },
    accessibilityLabel: 'A11Y_LABEL_EXPENSE',
    accessibilityHint: 'A11Y_HINT_EXPENSE',
    isSupported: rights => rights.hasCameraAccess && rights.hasTravelExpenseModuleAccess,
  },
  {
    id: 'stopWatch',
    title: 'STOPWATCH',
    description: 'STOPWATCH_QUICK_ACTION_DESCRIPTION',
    icon: { glyph: 'timer-outline' },
    accessibilityLabel: 'A11Y_LABEL_TIME_CLOCK',
    accessibilityHint: 'A11Y_HINT_TIME_CLOCK',
    isSupported: (rights, company) => rights.hasTimesheetModuleAccess && company.timeClock,
  },
  {
    id: 'hours',
    title: 'LOG_HOUR',
    description: 'HOURS_QUICK_ACTION_DESCRIPTION',
    icon: { glyph: 'clock-outline' },
    accessibilityLabel: 'A11Y_LABEL_HOURS',
    accessibilityHint: 'A11Y_HINT_HOURS',
    isSupported: rights => rights.hasTimesheetModuleAccess,
  },
  {
    id: 'voucher',
    title: 'SEND_VOUCHER',
    description: 'SEND_VOUCHER_DESCRIPTION',
    icon: { drawing: 'ReceiptIcon' },
    accessibilityLabel: 'A11Y_LABEL_VOUCHER',
    accessibilityHint: 'A11Y_HINT_VOUCHER',
    isSupported: rights => rights.hasCameraAccess && rights.hasVoucherReceptionModuleAccess,
  },
  {
    id: 'document',
    title: 'SEND_DOCUMENT',
    description: 'SEND_DOCUMENT_DESCRIPTION',
    icon: { glyph: 'file-outline' },
    accessibilityLabel: 'A11Y_LABEL_DOCUMENT',
    accessibilityHint: 'A11Y_HINT_DOCUMENT',
    isSupported: rights => rights.hasCameraAccess && rights.hasArchiveReceptionModuleAccess,
  },
  {
    id: 'mileage',
    title: 'MILEAGE_ALLOWANCE',
    description: 'MILEAGE_QUICK_ACTION_DESCRIPTION',
    icon: { drawing: 'DirectionsCarIcon' },
    accessibilityLabel: 'A11Y_LABEL_MILEAGE',
    accessibilityHint: 'A11Y_HINT_MILEAGE',
    isSupported: rights => rights.hasTravelExpenseModuleAccess && rights.travelExpenseRatesEnabled,
  },
]

/** The quick actions that the user's rights allow, each with the user's own switch. */
export const selectQuickActionOptions = createSelector(
  [selectPermissions, companySettingsSelector, selectQuickActionsActive],
  (rights, company, active) =>
    rights.isReadOnly
      ? []
      : OPTIONS.filter(({ isSupported }) => isSupported(rights, company)).map(option => ({
          ...option,
          isActive: active[option.id],
        })),
)
