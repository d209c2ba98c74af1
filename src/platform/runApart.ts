export const runApart = (work: () => void): void => work()
