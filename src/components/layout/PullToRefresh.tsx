import { RefreshControl, type RefreshControlProps } from 'react-native'
import { useOldThemedColors } from '../theme/useOldThemedColors'

export type PullToRefreshProps = RefreshControlProps

/** The `refreshControl` of a scroll view. */
export function PullToRefresh(props: PullToRefreshProps) {
  const { text } = useOldThemedColors()
  return <RefreshControl tintColor={text} colors={[text]} {...props} />
}
