export { internationalize } from '../i18n/translate'

type MaybeText = string | null | undefined

/** The initial for an avatar, which may be an emoji; nothing for an empty text. */
export const getFirstLetter = (text: MaybeText) => text?.match(/./su)?.[0]

/** Keeps only letters, numbers and white space, for searching. */
export const getSanitizedText = (text: string) => text.replace(/[^\p{L}\p{N}\s]/gu, '')

/** Drops the signs that the service's search doesn't take; a hyphen stays, as in "Ann-Kristin". */
export const removeSpecialCharacters = (text: MaybeText) =>
  text?.replace(/[°"§%()[\]{}=\\?´`'#<>|,;.:+_]/g, '') ?? ''

/** "Oslo" of "Oslo, Norge" and of "Oslo - Sentrum": the short name of a place. */
export const removeTextAfterComa = <T extends MaybeText>(text: T) =>
  (text && text.split(/,| - /)[0]) as T

/** "Oslo" of "Storgata 1, Oslo": the second line of a place. */
export const returnTextAfterComa = (text: string) =>
  text.includes(',') ? text.slice(text.indexOf(',') + 2) : text

export const removeWhiteSpaces = (text: MaybeText) => text?.trim().replace(/\s{2,}/g, ' ') ?? ''
