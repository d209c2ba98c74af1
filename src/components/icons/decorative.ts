/** Keeps a glyph, which is a character without a meaning, from being read aloud. */
export const decorative = { importantForAccessibility: 'no' } as const
