const numbers = {
  OK: 200,
  CREATED: 201,
  NO_CONTENT: 204,
  NOT_MODIFIED: 304,
  BAD_REQUEST: 400,
  UNAUTHORIZED: 401,
  FORBIDDEN: 403,
  NOT_FOUND: 404,
  CONFLICT: 409,
  UNPROCESSABLE_ENTITY: 422,
  TOO_MANY_REQUESTS: 429,
  INTERNAL_ERROR: 500,
} as const

type Numbers = typeof numbers
type Names = { [Name in keyof Numbers as Numbers[Name]]: Name }

/** The statuses that the app tests by name: a name gives its number, a number its name. */
export const HttpStatus = {
  ...numbers,
  ...Object.fromEntries(Object.entries(numbers).map(([name, number]) => [number, name])),
} as Numbers & Names
