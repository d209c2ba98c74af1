import { createAction } from '@reduxjs/toolkit'

export const QuickActions = {
  REVIEW: 'review',
  INVOICE: 'invoice',
  EXPENSE: 'expense',
  STOPWATCH: 'stopWatch',
  HOURS: 'hours',
  VOUCHER: 'voucher',
  DOCUMENT: 'document',
  MILEAGE: 'mileage',
} as const
export type QuickAction = (typeof QuickActions)[keyof typeof QuickActions]

export const ACTIVATE_QUICK_ACTION = 'HOME:ACTIVATE_QUICK_ACTION'
export const SET_LAST_PAYSLIP_CHECKED_DATE = 'HOME:SET_LAST_PAYSLIP_CHECKED_DATE'
export const SET_SUPPORTED_MODULES_COUNT = 'HOME:SET_SUPPORTED_MODULES_COUNT'

export const homeActions = {
  activateQuickAction: createAction(
    ACTIVATE_QUICK_ACTION,
    (quickActionName: QuickAction, active: boolean, employeeId: number) => ({
      payload: { quickActionName, active, employeeId },
    }),
  ),
  setLastPayslipCheckedDate: createAction(SET_LAST_PAYSLIP_CHECKED_DATE, (employeeId: number) => ({
    payload: { employeeId },
  })),
  setSupportedModulesCount: createAction(
    SET_SUPPORTED_MODULES_COUNT,
    (count: number, employeeId: number) => ({ payload: { count, employeeId } }),
  ),
}
