import type { TextEntry } from '@/i18n/texts'

/** A local file that goes with an upload. */
export type UploadFile = { path: string; name: string; mimeType: string }

export type MultipartForm = { files: UploadFile[]; description?: string }

export type QueryParams = Record<string, string | number | boolean | null | undefined>

/** How a failure is told: one text, or a text for each status. */
export type CustomError = TextEntry | string | Record<number, TextEntry>

export type ApiRequest = {
  /** The path below "/v2/", without a slash in front. */
  url?: string
  /** One more segment of the path. */
  id?: number | string | null
  params?: QueryParams
  /** A JSON body, or `{ multipartForm }` for an upload. */
  data?: unknown
  /** The active session's when none is given. */
  sessionToken?: string | null
  customError?: CustomError
  /** Counts as a success too, as when what a request deletes is gone already. */
  successStatus?: number | number[]
  /** Changes nothing, whatever its method says. */
  isReading?: boolean
  /** A failure raises neither an alert nor the network-out banner. */
  ignoreErrorMessage?: boolean
  /** Ends the request, in silence. Nothing else does, but for its time. */
  signal?: AbortSignal
}

export type ApiHeaders = Record<string, string>

/** What the service's bodies look like: one record, or a list of them. */
export type ApiEnvelope<Item = unknown> = {
  value?: Item
  values?: Item[]
  versionDigest?: string
}

/** The body of a failed answer. */
export type ApiErrorBody = {
  status?: number
  code?: number
  message?: string
  developerMessage?: string
  requestId?: string
  validationMessages?: { message: string }[] | null
}

export type ApiAnswer<Body = unknown> = {
  status: number
  headers: Record<string, unknown>
  data: Body
}
