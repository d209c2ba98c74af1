// Tables number their demo data in ranges of their own; whatever comes later shares one sequence
// from here upwards, so that no two new records have the same id and mixed-up ids are found.
const FIRST = 100001

let next = FIRST

export const newId = () => next++

export const restartIds = () => {
  next = FIRST
}
