/** A phone has a back button instead. */
export const onEscape = (_handler?: () => void) => ({})
