/** What the service keeps of a trip, a supplement or a toll as it was sent. */
const KEPT = [
  'date',
  'departureLocation',
  'destination',
  'km',
  'rate',
  'isCompanyCar',
  'amountCurrencyIncVat',
  'comments',
]

type Content = Record<string, unknown> & { passengers?: { name: string }[] }

const namesOf = ({ passengers }: Content) =>
  JSON.stringify((passengers ?? []).map(({ name }) => name).sort())

/** Whether a line of a report says the same as another one. */
export function isAlike(line: object, other: object) {
  const [one, two] = [line as Content, other as Content]
  const isSame = (name: string) => {
    const [value, wanted] = [one[name] ?? '', two[name] ?? '']
    // Numbers that show alike may differ by what a division has left.
    return typeof value === 'number' ? Math.abs(value - Number(wanted)) < 0.005 : value === wanted
  }
  return namesOf(one) === namesOf(two) && KEPT.every(isSame)
}
