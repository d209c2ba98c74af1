/**
 * For glyphs, which are characters without a meaning, and for spinners in a control that says itself
 * that it is busy: a screen reader passes them over.
 */
export const decorative = { importantForAccessibility: 'no' } as const
