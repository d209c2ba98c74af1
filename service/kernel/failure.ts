/** What the service answers when it can't or won't do what was asked. */
export class Failure extends Error {
  readonly status: number
  readonly code: number
  readonly developerMessage: string
  readonly sentences: string[]

  constructor(
    status: number,
    message: string,
    { code = 0, developerMessage = '', sentences = [] as string[] } = {},
  ) {
    super(message)
    this.status = status
    this.code = code
    this.developerMessage = developerMessage
    this.sentences = sentences
  }
}

export const unreadable = (what: string) =>
  new Failure(400, 'Forespørselen kan ikke leses.', { developerMessage: what })

export const notSignedIn = () => new Failure(401, 'Du er ikke innlogget.', { code: 3000 })

export const noAccess = () =>
  new Failure(403, 'Du har ikke tilgang.', { developerMessage: 'No access' })

export const notFound = (what = '') =>
  new Failure(404, 'Finnes ikke.', { developerMessage: what && `Not found: ${what}` })

export const exists = (message: string) => new Failure(409, message, { code: 7000 })

/** Input that breaks a rule: Norwegian sentences for the person who typed it. */
export const refused = (...sentences: string[]) =>
  new Failure(422, 'Valideringen feilet.', { code: 18000, sentences })

export const suspended = () => new Failure(503, 'Selskapet er sperret.', { code: 1004 })

/** The code that goes with a status when nothing more is known. */
export const usualCode = (status: number) =>
  ({ 401: 3000, 409: 7000, 422: 18000, 503: 1004 })[status] ?? 0
