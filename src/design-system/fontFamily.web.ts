/** The page may be without the font's file, or draw letters that it lacks. */
export const FONT_FAMILY = 'Inter, system-ui, sans-serif'
