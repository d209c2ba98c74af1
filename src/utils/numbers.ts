import { TEXT } from '../i18n/texts'
import { internationalize } from '../i18n/translate'

const MILLION = TEXT.MILLION_SHORTHAND_PLACEHOLDER

const NO_BREAK_SPACE = '\u00A0'
const MINUS_SIGN = '\u2212'

/** The zeros of the digits that phones have beside ours: Arabic, Persian, Nepali, Bengali and Burmese ones. */
const ZEROS = [0x660, 0x6f0, 0x966, 0x9e6, 0x1040]
const ARABIC_COMMA = '\u066B'

/** Unseen marks, which a phone's contacts put around a number that is copied there. */
const DIRECTIONS = /[\u200E\u200F\u202A-\u202E\u2066-\u2069]/g

/** What was typed on a phone's number pad, which has its user's own digits, or pasted in its place. */
export const withPlainDigits = (text: string) =>
  text
    .replace(DIRECTIONS, '')
    .replaceAll(NO_BREAK_SPACE, ' ')
    .replace(ARABIC_COMMA, ',')
    .replace(/\D/g, character => {
      const values = ZEROS.map(zero => character.charCodeAt(0) - zero)
      return String(values.find(value => value >= 0 && value < 10) ?? character)
    })

/** Reads what a person typed, with a decimal comma or point; what is no number counts as 0. */
export function convertStringToNumber(value: number | string | null | undefined): number {
  if (typeof value === 'number') return value
  return Number(value?.replace(/\s/g, '').replace(',', '.')) || 0
}

/** Lets through what belongs to a number while it is being typed. */
export function extractNumberFromString(typed: string): string {
  const text = withPlainDigits(typed)
  const separator = text.search(/[.,]/)
  const kept = text.replace(/\D/g, (character: string, index: number) =>
    index === separator || (index === 0 && character === '-') ? character : '',
  )
  return kept === '-' || !Number.isNaN(Number(kept.replace(',', '.'))) ? kept : '0'
}

/**
 * The same for a field, which hears of ",5" sign by sign: a comma that stands by itself gets its 0, and
 * isn't lost. Nothing else is added, as an Android phone's cursor would then stand at the wrong place.
 */
export const filterTypedNumber = (typed: string) =>
  extractNumberFromString(withPlainDigits(typed).replace(/^[.,]$/, '0$&'))

/**
 * An amount that was worked out, in whole øre as the service will have it: halves are rounded away from
 * 0. What products of decimal numbers have too much or too little in their last digits doesn't count.
 */
export const roundAmount = (amount: number) =>
  (Math.sign(amount) * Math.round(Number((Math.abs(amount) * 100).toPrecision(12)))) / 100

// What follows also runs inside animations, on the UI thread: hence the 'worklet' marks, and hence no
// platform formatter, which is slow to make anew for each frame.

/** Groups the whole part of a number like "-1234.5" by three digits. */
function groupDigits(number: string, separator: string, decimalMark: string): string {
  'worklet'
  const [whole = '', decimals] = number.split('.')
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, separator)
  return decimals === undefined ? grouped : grouped + decimalMark + decimals
}

/** An amount the way the app writes it in either language: 1 234,50. */
export function formatNumber(
  value: number | string | null | undefined,
  decimals = 2,
  keepAllDecimals = false,
): string {
  const number = Number(value ?? 0) || 0
  return groupDigits(keepAllDecimals ? String(number) : number.toFixed(decimals), ' ', ',')
}

function formatInLanguage(number: number, language: string, decimals?: number): string {
  'worklet'
  const digits =
    decimals === undefined ? String(Number(number.toFixed(3))) : number.toFixed(decimals)
  return language === 'en'
    ? groupDigits(digits, ',', '.')
    : groupDigits(digits, NO_BREAK_SPACE, ',').replace('-', MINUS_SIGN)
}

/** A number in the conventions of a language; the short form writes 2 500 000 as "2,5 mill.". */
export function numberAsLocalizedString(
  value: number,
  language: string,
  shortHandValue = false,
  decimals?: number,
  useAbsoluteValue = false,
): string {
  'worklet'
  const size = Math.abs(value)
  const number = useAbsoluteValue ? size : value
  if (!shortHandValue || size < 1000) return formatInLanguage(number, language, decimals)
  if (size < 1_000_000) return `${formatInLanguage(number / 1000, language, decimals)} K`
  const million = internationalize({ language, textKey: MILLION })
  return `${formatInLanguage(number / 1_000_000, language, decimals)} ${million}`
}
