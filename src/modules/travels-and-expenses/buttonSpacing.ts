import { scale } from '@ldg/loomwright-shared'

/** Under the buttons that float above a report, and above the list. */
export const TRAVEL_EXPENSE_BUTTON_BOTTOM_SPACING = scale(32)
