/*
 * Turns the body of a failed answer into the texts shown to the user. `processError` picks by the
 * status written in the body, not by that of the HTTP response, and leaves 401, 409 and 422 to
 * helpers that also look at the service's code.
 */
import { TEXT } from '@/i18n/texts'
import type { ErrorState } from '@/store/errorReducer'
import type { ApiErrorBody } from './types'

const unexpected: ErrorState = { messageKey: TEXT.ERROR_UNEXPECTED_MESSAGE }

const unauthorised: ErrorState = {
  titleKey: TEXT.ERROR_UNAUTHORISED_TITLE,
  messageKey: TEXT.ERROR_UNAUTHORISED_MESSAGE,
}

function processUnauthorised({ code, developerMessage, requestId }: ApiErrorBody): ErrorState {
  // Tested before the code, so "No access" gives this text even with code 3000.
  if (developerMessage === 'USER_NO_ACCESS' || developerMessage === 'No access') return unauthorised
  if (code !== 3000) return unauthorised
  if (developerMessage === 'USER_EMAIL_NOT_CONFIRMED') {
    return {
      titleKey: TEXT.ERROR_USER_EMAIL_NOT_CONFIRMED_TITLE,
      messageKey: TEXT.ERROR_USER_EMAIL_NOT_CONFIRMED_MESSAGE,
    }
  }
  return {
    titleKey: TEXT.ERROR_AUTHENTICATION_FAILED_TITLE,
    messageKey: TEXT.ERROR_AUTHENTICATION_FAILED_MESSAGE,
    requestId,
  }
}

/**
 * With code 7000 the service's own message is shown, and the general text if that is missing or
 * empty.
 */
const processConflict = ({ code, message }: ApiErrorBody): ErrorState => ({
  messageKey: code === 7000 ? message || TEXT.ERROR_OBJECT_EXISTS : TEXT.ERROR_REVISION_MESSAGE,
})

/**
 * Each message is followed by two line breaks, the last one too: "A" and "B" give "A\n\nB\n\n".
 */
const processRejectedInput = ({ code, validationMessages }: ApiErrorBody): ErrorState =>
  code === 18000
    ? { messageKey: validationMessages?.map(({ message }) => `${message}\n\n`).join('') ?? '' }
    : unexpected

/** What the user reads of a failed answer. */
export function processError(body?: ApiErrorBody | ''): ErrorState {
  if (!body) return unexpected
  switch (body.status) {
    case 400:
      return unexpected
    case 401:
      return processUnauthorised(body)
    case 403:
      return unauthorised
    case 404:
      return { messageKey: TEXT.ERROR_NOT_FOUND_MESSAGE }
    case 409:
      return processConflict(body)
    case 422:
      return processRejectedInput(body)
    case 503:
      return { messageKey: TEXT.ERROR_SERVER_UNAVAILABLE }
    default:
      // A body without a status, such as a gateway's page, ends up here as well.
      return { ...unexpected, requestId: body.requestId }
  }
}
