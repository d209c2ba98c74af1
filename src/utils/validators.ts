import isEmail from 'validator/lib/isEmail'
import isMobilePhone from 'validator/lib/isMobilePhone'
import { TEXT, type TextEntry } from '../i18n/texts'

export type ValidationResult = {
  isValid: boolean
  /** Why the input isn't valid. */
  validationMessage?: TextEntry
}

const validUnless = (isInvalid: boolean, validationMessage: TextEntry): ValidationResult =>
  isInvalid ? { isValid: false, validationMessage } : { isValid: true }

export const isValidText = (text: string, maxLength = Infinity) =>
  validUnless(text.length > maxLength, TEXT.INPUT_EXCEEDS_MAX_CHARACTERS)

export const isValidEmail = (text: string) => validUnless(!isEmail(text), TEXT.INVALID_EMAIL)

/** A mobile number of any country, with or without the spaces people write in it. */
export const isValidPhoneNumber = (text: string) =>
  validUnless(!isMobilePhone(text.replaceAll(' ', '')), TEXT.INVALID_PHONE_NUMBER)

/**
 * A decimal number with a comma or a point. "7," counts too: some fields take only valid numbers
 * while one types, and "7,5" has to pass through it. No maximum, or 0, means any length.
 */
export function isValidNumber(text: string, maxLength?: number): ValidationResult {
  const isNumber = /^[+-]?(\d+([.,]\d*)?|[.,]\d+)$/.test(text)
  if (!isNumber) return { isValid: false, validationMessage: TEXT.INVALID_NUMBER }
  return validUnless(text.length > (maxLength || Infinity), TEXT.INPUT_EXCEEDS_MAX_DIGITS)
}
