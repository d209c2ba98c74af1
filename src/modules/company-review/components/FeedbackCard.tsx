import { LinkCard } from './LinkCard'

export const FeedbackCard = ({ onPress }: { onPress: () => void }) => (
  <LinkCard icon="SentimentSatisfied" title="FEEDBACK_GIVE_REQUEST" onPress={onPress} />
)
