/** In milliseconds: a request without an answer by then counts as lost, like the network. */
export const LONGEST_WAIT = 60_000
