import { Component, type ReactNode } from 'react'
import { restartApp } from '@/platform/restart'
import { logger } from '@/utils/logger'
import { CrashScreen } from './CrashScreen'

type Props = { children?: ReactNode }

/** Draws the crash screen in place of whatever fails while it is drawn. */
export default class ErrorBoundary extends Component<Props, { hasError: boolean }> {
  override state = { hasError: false }

  static getDerivedStateFromError = () => ({ hasError: true })

  override componentDidCatch(failure: unknown) {
    logger.log.error(failure)
  }

  reload = () => this.setState({ hasError: false }, () => void restartApp())

  override render() {
    return this.state.hasError ? <CrashScreen onReload={this.reload} /> : this.props.children
  }
}
