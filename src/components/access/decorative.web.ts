export const decorative = { 'aria-hidden': true } as const
