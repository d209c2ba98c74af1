/** A thin line around what is drawn above the screen, which would have no visible edge in the dark. */
export const edge = (color: string) => ({ boxShadow: `0 0 0 1px ${color}` })
