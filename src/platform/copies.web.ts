/** A browser keeps what it shows in its memory, and saves by itself. */
export const forgetCopies = (_purpose: string): Promise<void> => Promise.resolve()

export const shareCopy = (_path: string): Promise<void> => Promise.resolve()
