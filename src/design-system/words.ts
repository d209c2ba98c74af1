/** What the components say to screen readers by themselves; the app puts in the user's language. */
export const words = { back: 'Tilbake' }
