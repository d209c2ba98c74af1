/** The family of the font files that ship with the app. */
export const FONT_FAMILY = 'Inter'
