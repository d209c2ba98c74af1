/**
 * For glyphs, which are characters without a meaning, and for spinners in a control that says itself
 * that it is busy: a screen reader passes them over.
 */
export const decorative = {
  // An iPhone goes by the first, Android by the second.
  accessibilityElementsHidden: true,
  importantForAccessibility: 'no',
} as const
