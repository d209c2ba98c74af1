/** On a phone a touch takes the focus off no field by itself. */
export const keepFocus = {}
