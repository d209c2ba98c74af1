const digitsOf = (text: string) => text.replace(/[^\d+]/g, '')

/** A phone number in pairs: "+47 12 34 56 78 ". */
export function formatPhoneNumber(text: string): string {
  const digits = digitsOf(text)
  const sign = digits.startsWith('+') ? '+' : ''
  return sign + digits.slice(sign.length).replace(/..?/g, pair => `${pair} `)
}

/** The address under which the phone calls a number. */
export const getPhoneNumberUri = (text: string) => `tel:${digitsOf(text)}`
