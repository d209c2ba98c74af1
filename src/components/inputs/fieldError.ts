/** Tells a screen reader at the field itself what is wrong with its text. */
export const fieldError = (_id: string, message?: string) => ({ accessibilityHint: message })
