/** A phone doesn't press what stands where a gesture ends. */
export const ignoreRelease = () => {}
