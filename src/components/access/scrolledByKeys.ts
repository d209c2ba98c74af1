/** On a phone a finger scrolls. */
export const scrolledByKeys = {}
