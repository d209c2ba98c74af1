/** The phones' fields of several lines grow with their text by themselves. */
export const growing = {}
