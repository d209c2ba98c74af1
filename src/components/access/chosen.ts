/** Marks the button among others that stands for the present choice. */
export const chosen = (isChosen: boolean) => ({ 'aria-selected': isChosen })
