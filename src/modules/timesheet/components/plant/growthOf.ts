import { FULL_GROWN_PLANT_DAYS } from '../../constants'

/** How much of a plant has grown, in whole per cent. */
export const growthOf = (score: number) => Math.floor((score / FULL_GROWN_PLANT_DAYS) * 100)
