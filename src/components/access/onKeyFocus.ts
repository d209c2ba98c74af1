/** On a phone nothing gets the focus by a key. */
export const onKeyFocus = (_handler: (isInside: boolean) => void) => ({})
