import { placesService } from './placesService'

/** Places, their coordinates and their pictures. */
export const LdgPlaces = placesService
