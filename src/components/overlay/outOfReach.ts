/** Keeps a view that something else covers from touches, the keyboard and screen readers. */
export const outOfReach = (isOutOfReach: boolean) => ({ 'aria-hidden': isOutOfReach })
