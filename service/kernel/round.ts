/** To two decimals, halves away from zero, as people expect of amounts and hours. */
export const round = (value: number) =>
  (Math.sign(value) * Math.round(Number((Math.abs(value) * 100).toPrecision(12)))) / 100

export const sum = <T>(items: T[], valueOf: (item: T) => number) =>
  round(items.reduce((total, item) => total + valueOf(item), 0))

/** The number after the highest of these; the first one given out is `first`. */
export const nextAfter = (numbers: number[], first = 1) => Math.max(first - 1, ...numbers) + 1
