/** A browser has no maps app. */
export const getMapsUri = (_place: string): string | undefined => undefined
