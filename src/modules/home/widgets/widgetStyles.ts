import {
  FONT_FAMILY,
  FONT_SIZE,
  FONT_WEIGHT,
  PALETTE,
  scale,
  SPACING,
  type ThemedColorSet,
} from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'

/** The side of the square that a widget's pie is drawn in. */
export const pieSize = scale(82)
/** The pie's ring lies around this radius, scale(2) to either side. */
export const CircleSize = scale(35)

export const baseWidgetStyles = ({ surface, subtext, title }: ThemedColorSet) =>
  StyleSheet.create({
    /** The place of a card in the overview's wrapping rows. */
    small: { flexGrow: 0, flexShrink: 0, flexBasis: '47%', minHeight: scale(182) - 2 * SPACING.MD },
    large: { flexGrow: 1, flexBasis: '100%' },
    card: { padding: SPACING.MD, borderRadius: scale(20), backgroundColor: surface },
    smallCard: { flexGrow: 1, justifyContent: 'space-between' },
    titleRow: { flexDirection: 'row', justifyContent: 'space-between' },
    title: { flexShrink: 1, fontSize: scale(13), fontWeight: FONT_WEIGHT.MEDIUM, color: title },
    iconControl: { position: 'absolute', top: SPACING.SM, right: SPACING.SM },
    /** Keeps the title clear of that control. */
    titleBesideControl: { marginRight: SPACING.XXL },
    value: { fontSize: scale(30), fontWeight: FONT_WEIGHT.REGULAR, color: title },
    subtitle: { fontSize: FONT_SIZE.XS, fontWeight: FONT_WEIGHT.REGULAR, color: subtext },
    largeContent: { flexDirection: 'row', justifyContent: 'space-between' },
  })

/** For a pie, and for its place beside a legend of two rows or of three. */
export const widgetPieStyles = ({ text }: ThemedColorSet, isLegendLong: boolean) =>
  StyleSheet.create({
    primaryLabel: {
      fontFamily: FONT_FAMILY,
      fontSize: FONT_SIZE.MD,
      fontWeight: FONT_WEIGHT.MEDIUM,
      color: text,
    },
    secondaryLabel: {
      fontFamily: FONT_FAMILY,
      fontSize: FONT_SIZE.XXS,
      fontWeight: FONT_WEIGHT.LIGHT,
      color: text,
    },
    RightContainer: {
      position: 'absolute',
      right: SPACING.XL,
      top: isLegendLong ? -SPACING.MD : -SPACING.XL,
    },
  })

export const legendStyles = ({ subtext }: ThemedColorSet) =>
  StyleSheet.create({
    /** Leaves the pie its place. */
    legend: {
      flexShrink: 1,
      marginTop: SPACING.XS,
      marginRight: pieSize + SPACING.MD,
      marginBottom: -SPACING.XS,
    },
    row: { flexDirection: 'row', alignItems: 'center', marginBottom: SPACING.XS },
    text: { flexShrink: 1, marginLeft: SPACING.XS, fontSize: FONT_SIZE.XS, color: subtext },
  })

export const feedbackStyles = StyleSheet.create({
  column: { flexGrow: 1, alignItems: 'center', justifyContent: 'space-between' },
  pill: {
    alignSelf: 'stretch',
    // Gives the longer text of the two languages air at its ends.
    marginHorizontal: -SPACING.XXS,
    height: scale(32),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scale(16),
    backgroundColor: PALETTE.BLUE_10,
  },
})

export const pieChartStyles = StyleSheet.create({
  figure: { alignItems: 'center', justifyContent: 'center' },
})

export const switchIconStyle = StyleSheet.create({
  backdrop: { padding: scale(6), borderRadius: scale(20), backgroundColor: PALETTE.BLUE_10 },
})
