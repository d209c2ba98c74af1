import type { TextKey } from '@/i18n/texts'
import { device } from '@/platform/device'
import type { FeedbackRequest } from './store/requests'

export type FeedbackOption = { textKey: TextKey }

export const ROLE_LIST: FeedbackOption[] = [
  { textKey: 'ROLE_ACCOUNT_AUDITOR' },
  { textKey: 'ROLE_CEO' },
  { textKey: 'LABEL_EMPLOYEE' },
  { textKey: 'NONE_OF_THE_ABOVE' },
]

export const MODULES_LIST: FeedbackOption[] = [
  { textKey: 'COMPANY_REVIEW' },
  { textKey: 'MODULE_TIMESHEET' },
  { textKey: 'INVOICE' },
  { textKey: 'MODULE_APPROVALS' },
  { textKey: 'MODULE_TRAVELS_AND_EXPENSES' },
  { textKey: 'PROJECT' },
  { textKey: 'PAYSLIP' },
  { textKey: 'VOUCHER_RECEPTION' },
]

export const USER_TEST_CONFIRMATION_LIST: FeedbackOption[] = [
  { textKey: 'USER_TEST_CONFIRMATION' },
  { textKey: 'BUTTON_NO_THANKS' },
]

export type FeedbackAnswers = {
  role?: FeedbackOption
  /** In the order in which they were ticked. */
  modules: FeedbackOption[]
  comment: string
  userTest?: FeedbackOption
}

export const isAnswered = ({ role, modules, comment, userTest }: FeedbackAnswers) =>
  Boolean(role || modules.length || comment || userTest)

/** The service passes the message on as it is; those who read it know these keys. */
export function toFeedbackRequest(answers: FeedbackAnswers, language: string): FeedbackRequest {
  const agreesToUserTest = answers.userTest?.textKey === 'USER_TEST_CONFIRMATION'
  const message = {
    role: answers.role?.textKey ?? 'NONE_OF_THE_ABOVE',
    modules: answers.modules.map(({ textKey }) => textKey),
    language,
    comment: answers.comment,
    agreesToUserTest,
    operatingSystem: device.platform,
    appVersion: device.readableVersion,
  }
  return {
    message: JSON.stringify(message),
    browser: '',
    pageTitle: 'general_feedback_form',
    team: 'LOOM_WRIGHT',
    contactRequest: agreesToUserTest,
  }
}
