/** The keys of a keyboard on a phone reach the controls by themselves. */
export const onKey = (_key: string, _handler?: () => void) => ({})
