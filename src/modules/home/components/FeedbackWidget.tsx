import { FONT_SIZE, PALETTE, scale } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { View } from 'react-native'
import { Picture } from '@/components/theme/Picture'
import { TEXT } from '@/i18n/texts'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { openTab } from '@/navigation/openTab'
import { useAppSelector } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { BaseWidget } from '../widgets/BaseWidget'
import { feedbackStyles } from '../widgets/widgetStyles'
import { FeedbackFlowModal } from './FeedbackFlowModal'
import { FixedFontSizeText } from './FixedFontSizeText'

function openFeedbackForm() {
  trackClick({ label: 'WidgetInteraction', action: 'FeedbackWidget' })
  openTab('MyOverviewTab', { screen: 'FeedbackForm' })
}

/** Asks once how the user likes the app, and from then on leads straight to the feedback form. */
export function FeedbackWidget() {
  const isDark = useAppSelector(themeSelector) === 'dark'
  // Flags stored before this one existed lack it.
  const isFlowSeen = useAppSelector(state => state.seenFlags.feedbackFlowSeen ?? true)
  const [isFlowOpen, setFlowOpen] = useState(false)

  return (
    <>
      <BaseWidget size="small" onPress={isFlowSeen ? openFeedbackForm : () => setFlowOpen(true)}>
        <View style={feedbackStyles.column}>
          <Picture
            name={isDark ? 'feedback_darkmode' : 'feedback'}
            style={{ width: scale(47), height: scale(70) }}
          />
          <View style={feedbackStyles.pill}>
            <FixedFontSizeText
              textKey={TEXT.FEEDBACK_GIVE_REQUEST}
              numberOfLines={1}
              fontSize={FONT_SIZE.XS}
              style={{ color: PALETTE.GREY_100 }}
            />
          </View>
        </View>
      </BaseWidget>
      <FeedbackFlowModal
        isVisible={isFlowOpen}
        onClose={() => setFlowOpen(false)}
        goToFeedback={openFeedbackForm}
      />
    </>
  )
}
