// A browser knows selected options and tabs, but no selected buttons.
export const chosen = (isChosen: boolean) => ({ 'aria-current': isChosen || undefined })
