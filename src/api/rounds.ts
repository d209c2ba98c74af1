import { dispatch, getState } from '@/store/handle'
import { toastActions } from '@/store/toastSlice'
import type { Method } from './operations'

/**
 * A press with all that follows from it: requests side by side, and each next step right after the one
 * before.
 */
type Round = {
  /** A later press has a higher one. */
  number: number
  /** Something is being changed, and not only read. */
  isSaving: boolean
  /** Whether a request without an answer is still looked into, and not yet a failure to be told. */
  isLookedInto?: boolean
}

let newest = 0
let present: Round | undefined

/** What is sent before the script rests belongs to this round. */
function goOnWith(round: Round) {
  present = round
  setTimeout(() => {
    if (present === round) present = undefined
  })
}

const presentRound = () => present ?? { number: ++newest, isSaving: false }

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

/** The round in which a request got no answer. */
let lostIn = 0

/** Tells of a request that goes out. */
export function beginRequest(method: Method) {
  const round = presentRound()
  goOnWith(round)
  if (method !== 'GET') round.isSaving = true
  // What was asked for before the first change is no step of the save.
  const { isSaving } = round
  if (isSaving) saving++
  return {
    /** To be called when the answer has come, or won't: the next step belongs to the same press. */
    goOn: () => goOnWith(round),
    /** The next step of the same press says nothing about the request that got lost. */
    succeed: () => {
      if (round.number > lostIn && getState().toast.isNetworkOut)
        dispatch(toastActions.clearNetworkOut())
    },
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

export const isLookedInto = () => present?.isLookedInto === true

/** Tells the user that the service is out of reach, until a later press succeeds. */
export function tellNetworkOut() {
  // It may have been something else than a request that failed.
  lostIn = present?.number ?? newest
  dispatch(toastActions.setNetworkOut())
}

/**
 * Resolves once no save is under way: to leave a company in the middle of one would leave half of it
 * behind.
 */
export const savesEnded = () =>
  saving ? new Promise<void>(resolve => waiting.push(resolve)) : Promise.resolve()
