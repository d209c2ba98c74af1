/** Lets a scroll view take the focus, so that the arrow keys scroll it although it holds no control. */
export const scrolledByKeys = { tabIndex: 0 } as const
