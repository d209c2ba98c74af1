const PASTELS = [
  '#ECD2E4',
  '#E3D2E9',
  '#D4D2E9',
  '#D1DDE9',
  '#D0EAE8',
  '#D0EAD7',
  '#DEEAD3',
  '#EBE7D3',
  '#ECD9D3',
]

/** A pastel colour that steps around with `n`; none for a negative or fractional number. */
export const getColorBasedOnNumber = (n: number) => PASTELS[n % PASTELS.length]
