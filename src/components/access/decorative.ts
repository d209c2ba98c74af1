/**
 * For glyphs, which are characters without a meaning, for spinners in a control that says itself that it
 * is busy, and for what repeats its neighbour: a screen reader passes them over, with all that is in them.
 */
export const decorative = {
  // An iPhone goes by the first, Android by the second.
  accessibilityElementsHidden: true,
  importantForAccessibility: 'no-hide-descendants',
} as const
