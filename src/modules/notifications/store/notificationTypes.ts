type Category<Name extends string, Type extends string> = {
  CATEGORY: Name
  TYPE: { readonly [Key in Type]: Key }
}

const category = <Name extends string, Type extends string = never>(
  name: Name,
  ...types: Type[]
): Category<Name, Type> => ({
  CATEGORY: name,
  TYPE: Object.fromEntries(types.map(type => [type, type])) as { [Key in Type]: Key },
})

/**
 * The push messages that the app routes. Each category is a group of Android channels and each type
 * a channel, made in this order.
 */
export const NOTIFICATION = {
  SALARY: category('SALARY', 'PAYSLIP'),
  EMPLOYEE_EXPENSE: category(
    'EMPLOYEE_EXPENSE',
    'EXPENSE_APPROVED',
    'EXPENSE_REJECTED',
    'EXPENSES_FOR_APPROVAL',
  ),
  TRAVEL_REPORT: category(
    'TRAVEL_REPORT',
    'TRAVEL_EXPENSE_APPROVED',
    'TRAVEL_EXPENSES_FOR_APPROVAL',
    'TRAVEL_EXPENSE_REJECTED',
  ),
  BANK: category('BANK', 'BANK_ONBOARDING_ACCESS_REQUEST'),
  HOURLIST: category('HOURLIST', 'TIME_SHEET_REGISTRATION_MISSING', 'DAILY_TIMESHEET_NOTIFICATION'),
  VOUCHER: category('VOUCHER', 'VOUCHER_FOR_ATTESTATION'),
  MISCELLANEOUS: category('MISCELLANEOUS', 'MISCELLANEOUS'),
}

/** The items of the notification history, as the service sends them. */
export const API_NOTIFICATION_TYPES = {
  SALARY: category('SALARY', 'PAYSLIP', 'WAGE_PERIOD_TRANSACTION'),
  EMPLOYEE_EXPENSE: category(
    'EMPLOYEE_EXPENSE',
    'EXPENSE_APPROVED',
    'EXPENSE_REJECTED',
    'EXPENSES_FOR_APPROVAL',
  ),
  TRAVEL_REPORT: category(
    'TRAVEL_REPORT',
    'TRAVEL_EXPENSE_APPROVED',
    'TRAVEL_EXPENSES_FOR_APPROVAL',
    'MILEAGE',
    'TRAVEL_EXPENSE_REJECTED',
  ),
  BANK: category(
    'BANK',
    'ASK_FOR_BANK_ID',
    'CORVEX_BANK_AGREEMENT_CREATED',
    'CORVEX_BANK_AGREEMENT_REQUIRES_ACTIVATION',
    'CORVEX_BANK_AGREEMENT_REQUIRES_LINKING',
    'PAYMENT_CANCELLED',
    'RECONCILIATION_READY',
  ),
  BUSINESS: category('BUSINESS', 'PROJECT_MANAGER_ASSIGNED_TO_PROJECT'),
  DOCUMENT: category('DOCUMENT'),
  DONE: category('DONE'),
  EXTERNAL: category('EXTERNAL'),
  SUPPORT: category('SUPPORT'),
  HOURLIST: category('HOURLIST', 'TIME_SHEET_REGISTRATION_MISSING'),
  WARNING: category('WARNING'),
  OTHER: category('OTHER'),
  VOUCHER: category(
    'VOUCHER',
    'VOUCHER_FOR_ATTESTATION',
    'VOUCHER_REMIT',
    'INCOMPLETE_VOUCHER',
    'INBOX_VOUCHER',
    'INBOX_VOUCHER_UPLOAD',
    'INCOMING_INVOICE_AUTOMATION',
    'INBOX_EHF',
  ),
  PROJECT: category('PROJECT', 'TASK_ACTIVITY'),
}
