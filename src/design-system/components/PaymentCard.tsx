/*
 * Shows a bank account as a coloured card with its name, balance and time stamp, or a placeholder
 * of the same frame while loading. The caller supplies finished texts, and the card's position in
 * a list picks its colour.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { BANK_PALETTE } from '../colors'
import { BORDER_RADIUS, FONT_SIZE, FONT_WEIGHT, scale, SPACING } from '../sizes'
import { useLegacyThemedColors } from '../theme'
import { FittingText } from './FittingText'
import { Skeleton } from './Skeleton'
import { Text } from './Text'

type PaymentCardProps = {
  account: string
  currency: string
  /** Already written out, like the other texts. */
  balance: string
  timeStamp: string
  /** Picks the card's colour. */
  index: number
  /**
   * While true, none of the texts are drawn, nor is the colour picked by index used.
   */
  loading?: boolean
  style?: StyleProp<ViewStyle>
}

/**
 * The order of the palette's entries decides which index gets which colour, so reordering them
 * recolours the cards.
 */
const CARD_COLORS = Object.values(BANK_PALETTE)

export function PaymentCard({
  account,
  currency,
  balance,
  timeStamp,
  index,
  loading = false,
  style,
}: PaymentCardProps) {
  const colors = useLegacyThemedColors()

  // Shares the card style with the finished card, so its minimum height and margins hold while the
  // texts are still to come. The caller's style applies in both cases.
  if (loading) {
    return (
      <View style={[styles.card, { backgroundColor: colors.SECONDARY_SURFACE }, style]}>
        <Skeleton style={styles.accountPlaceholder} />
        <Skeleton style={styles.balancePlaceholder} />
      </View>
    )
  }

  // The remainder makes the colours repeat: with five of them, index 7 gets the one at position 2.
  // The index must be a whole number from 0 up, or no colour is found.
  return (
    <View
      style={[styles.card, { backgroundColor: CARD_COLORS[index % CARD_COLORS.length] }, style]}
    >
      <View style={styles.decoration} />
      <Text style={styles.account} numberOfLines={2}>
        {account}
      </Text>
      <View>
        <FittingText style={styles.balance}>{`${currency} ${balance}`}</FittingText>
        <Text style={styles.timeStamp}>{timeStamp}</Text>
      </View>
    </View>
  )
}

/**
 * The decoration starts outside the top left corner, and the card's hidden overflow cuts it off at
 * the rounded edge. It is drawn before the texts, so it lies beneath them.
 */
const styles = StyleSheet.create({
  card: {
    minHeight: scale(156),
    marginHorizontal: SPACING.MD,
    padding: SPACING.XL,
    justifyContent: 'space-between',
    borderRadius: BORDER_RADIUS.SM,
    overflow: 'hidden',
  },
  decoration: {
    position: 'absolute',
    left: '-16%',
    top: '-15%',
    width: scale(200),
    height: scale(200),
    borderRadius: 100,
    backgroundColor: 'white',
    opacity: 0.15,
  },
  account: { fontSize: FONT_SIZE.MD, fontWeight: FONT_WEIGHT.REGULAR },
  balance: { marginTop: SPACING.SM, fontSize: FONT_SIZE.XL, fontWeight: FONT_WEIGHT.MEDIUM },
  timeStamp: { marginTop: SPACING.XS, fontSize: FONT_SIZE.XXS },
  accountPlaceholder: { width: '50%', height: SPACING.XL, borderRadius: BORDER_RADIUS.XXS },
  balancePlaceholder: { width: '100%', height: 2 * SPACING.XL, borderRadius: BORDER_RADIUS.XXS },
})
