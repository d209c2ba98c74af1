/**
 * A press with all that follows from it: requests side by side, and each next step right after the one
 * before.
 */
type Round = {
  /** In which it was begun. */
  era: number
  /** Something is being changed, and not only read. */
  isSaving: boolean
  /** Nobody has pressed: the app reads again by itself. */
  isOwn?: boolean
  /** Whether a request without an answer is still looked into, and not yet a failure to be told. */
  isLookedInto?: boolean
}

/** One ends with each failure, and one when its user has had the time to read of it. */
let era = 0
export const presentEra = () => era
export const beginEra = () => {
  era++
}

let present: Round | undefined

/** What is sent before the script rests belongs to this round. */
function goOnWith(round: Round) {
  present = round
  setTimeout(() => {
    if (present === round) present = undefined
  })
}

const newRound = (): Round => ({ era, isSaving: false })

/** The one that a request has just been answered in, else a new one. */
export const presentRound = () => present ?? newRound()

export const beginOwnRound = () => goOnWith({ ...newRound(), isOwn: true })

/** The steps of all saves that are under way. */
let saving = 0
let waiting: (() => void)[] = []

function endSaves() {
  if (saving) return
  const told = waiting
  waiting = []
  told.forEach(goOn => goOn())
}

function endStep() {
  saving--
  setTimeout(endSaves)
}

/** Counts a save from its press on: it may wait for another one, or read before it writes. */
export function countWhole<Result>(save: Promise<Result>): Promise<Result> {
  saving++
  return save.finally(endStep)
}

/** Tells of a request that goes out, and whether it changes something. */
export function beginRequest(isChange: boolean) {
  const round = presentRound()
  goOnWith(round)
  if (isChange) round.isSaving = true
  // What was asked for before the first change is no step of the save.
  const { isSaving } = round
  if (isSaving) saving++
  return {
    /** To be called when the answer has come, or won't: the next step belongs to the same press. */
    goOn: () => goOnWith(round),
    end: () => {
      if (isSaving) endStep()
    },
  }
}

/**
 * Does the part of a press that saves something and looks into its own lost answers: none of them is told
 * meanwhile, while those of every other request are.
 */
export async function lookInto<Result>(save: () => Promise<Result>): Promise<Result> {
  const round = presentRound()
  round.isSaving = true
  goOnWith({ ...round, isLookedInto: true })
  const result = save()
  // What is sent beside it, or after it, is no part of it.
  goOnWith(round)
  return result.finally(() => goOnWith(round))
}

/**
 * Resolves once no save is under way: to leave a company in the middle of one would leave half of it
 * behind.
 */
export const savesEnded = () =>
  saving ? new Promise<void>(resolve => waiting.push(resolve)) : Promise.resolve()
