/*
 * Catches an error thrown while its children render, draws nothing in their place, logs the error
 * and moves the user to the home tab with an alert. Store, navigation and texts are reached
 * through plain functions, since a class component cannot call hooks.
 */
import { Component, type ReactNode } from 'react'
import { TEXT } from '@/i18n/texts'
import { internationalize } from '@/i18n/translate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { openTab } from '@/navigation/openTab'
import { alert } from '@/platform/alert'
import { dispatch, getState } from '@/store/handle'
import { logger } from '@/utils/logger'
import { ACTIONS } from '../store/actions'

/** Leads back home when something of the timesheet fails while it is drawn. */
export class TimesheetErrorBoundary extends Component<
  { children?: ReactNode },
  { hasError: boolean }
> {
  override state = { hasError: false }

  /**
   * Nothing here turns this back, so the children return only with a newly mounted boundary.
   */
  static getDerivedStateFromError = () => ({ hasError: true })

  override componentDidCatch(failure: unknown) {
    logger.log.error(failure)
    openTab('HomeTab', { screen: 'Home' })

    const language = getLanguage(getState())
    const textOf = (textKey: typeof TEXT.ERROR_TITLE) => internationalize({ language, textKey })
    alert(textOf(TEXT.ERROR_TITLE), textOf(TEXT.ERROR_UNEXPECTED_MESSAGE), [
      {
        text: textOf(TEXT.CONFIRMATION_MODAL_CLOSE),
        // The reset waits for this press.
        onPress: () => dispatch(ACTIONS.resetTimesheet()),
      },
    ])
  }

  override render() {
    return this.state.hasError ? null : this.props.children
  }
}
