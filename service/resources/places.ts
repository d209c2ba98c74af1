/*
 * Answers questions about places from a fixed list of towns: suggestions while typing,
 * coordinates, the nearest address and a picture. TOWNS is flattened once into PLACES, which all
 * the endpoints share and none may reorder. An id from the suggestions can be handed to the
 * coordinates endpoint, and the image endpoint gives out a path that the pictures endpoint serves.
 */
import { fileAnswer } from '../kernel/answer.ts'
import { notFound, unreadable } from '../kernel/failure.ts'
import { png } from '../kernel/png.ts'
import { get } from '../kernel/routes.ts'

// Towns by name, for builds that have no map service of the phone's.

export interface Point {
  /**
   * Both are in degrees, negative to the south and west, as London's longitude of -0.1276 shows.
   */
  latitude: number
  longitude: number
}

interface Place extends Point {
  id: string
  /** As people write it, without the country. */
  name: string
  description: string
}

/**
 * Latitude comes before longitude. Both are plain numbers, so the type checker won't notice if
 * they are swapped.
 */
const TOWNS: Record<string, [name: string, latitude: number, longitude: number][]> = {
  Norge: [
    ['Oslo', 59.9139, 10.7522],
    ['Bergen', 60.3913, 5.3221],
    ['Trondheim', 63.4305, 10.3951],
    ['Stavanger', 58.97, 5.7331],
    ['Kristiansand', 58.1467, 7.9956],
    ['Tromsø', 69.6492, 18.9553],
    ['Drammen', 59.7439, 10.2045],
    ['Fredrikstad', 59.2181, 10.9298],
    ['Sarpsborg', 59.2839, 11.1097],
    ['Moss', 59.434, 10.6577],
    ['Halden', 59.1229, 11.3875],
    ['Tønsberg', 59.2675, 10.4076],
    ['Sandefjord', 59.1312, 10.2166],
    ['Larvik', 59.0533, 10.0352],
    ['Skien', 59.2096, 9.609],
    ['Porsgrunn', 59.1405, 9.6561],
    ['Arendal', 58.4618, 8.7722],
    ['Grimstad', 58.3405, 8.5934],
    ['Mandal', 58.0294, 7.4609],
    ['Egersund', 58.4513, 5.9996],
    ['Sandnes', 58.8524, 5.7352],
    ['Haugesund', 59.4138, 5.268],
    ['Voss', 60.6288, 6.4219],
    ['Sogndal', 61.2296, 7.1006],
    ['Førde', 61.4522, 5.8571],
    ['Florø', 61.5996, 5.0328],
    ['Ålesund', 62.4722, 6.1495],
    ['Molde', 62.7375, 7.1591],
    ['Kristiansund', 63.1103, 7.7279],
    ['Kongsberg', 59.6689, 9.6502],
    ['Hønefoss', 60.1681, 10.2565],
    ['Hamar', 60.7945, 11.068],
    ['Gjøvik', 60.7957, 10.6916],
    ['Lillehammer', 61.1153, 10.4662],
    ['Elverum', 60.8819, 11.5623],
    ['Røros', 62.5747, 11.3842],
    ['Steinkjer', 64.0149, 11.4954],
    ['Namsos', 64.4662, 11.4957],
    ['Mo i Rana', 66.3128, 14.1428],
    ['Bodø', 67.2804, 14.4049],
    ['Narvik', 68.4385, 17.4272],
    ['Harstad', 68.7984, 16.5416],
  ],
  Sverige: [['Stockholm', 59.3293, 18.0686]],
  Danmark: [['København', 55.6761, 12.5683]],
  Tyskland: [['Hamburg', 53.5511, 9.9937]],
  Storbritannia: [['London', 51.5072, -0.1276]],
}

/**
 * Ids come from the name alone, so 'Mo i Rana' becomes place-mo-i-rana. Two towns of the same name
 * would share an id even in different countries.
 */
const PLACES: Place[] = Object.entries(TOWNS).flatMap(([country, towns]) =>
  towns.map(([name, latitude, longitude]) => ({
    id: `place-${name.toLowerCase().replaceAll(' ', '-')}`,
    name,
    description: `${name}, ${country}`,
    latitude,
    longitude,
  })),
)

/** The town that an address names; of several, the one with the longest name. */
const placeIn = (address: string) =>
  PLACES.filter(({ name }) => address.toLowerCase().includes(name.toLowerCase()))
    .sort((a, b) => b.name.length - a.name.length)
    .at(0)

const RADIUS = 6371
const radians = (degrees: number) => (degrees * Math.PI) / 180

/** Kilometres as the crow flies. */
export function distanceBetween(a: Point, b: Point) {
  // The haversine formula: squares of the sines of half the differences, joined into one value,
  // then turned back into an angle and a length. One degree of latitude comes to about 111 km.
  const height = Math.sin(radians(b.latitude - a.latitude) / 2) ** 2
  const width = Math.sin(radians(b.longitude - a.longitude) / 2) ** 2
  // The cosines narrow the east-west part, since meridians draw together towards the poles; at 60
  // degrees north a degree of longitude is half as long as at the equator.
  const slant = height + Math.cos(radians(a.latitude)) * Math.cos(radians(b.latitude)) * width
  return 2 * RADIUS * Math.asin(Math.sqrt(slant))
}

const isOpen = { isOpen: true }

get(
  '/places/suggest',
  ({ query }) => {
    // An empty text is found at the start of every description, so it gives the first five towns
    // of the table.
    const wanted = (query.text('text') ?? '').trim().toLowerCase()
    return PLACES.filter(({ description }) => description.toLowerCase().includes(wanted))
      .sort((a, b) => indexIn(a, wanted) - indexIn(b, wanted))
      .slice(0, 5)
      .map(({ id, description }) => ({ id, description }))
  },
  isOpen,
)

/**
 * The earlier the match, the higher the place: for 'sand', Sandefjord and Sandnes match at 0 and
 * come before Kristiansand at 8. The country is searched too, so 'sverige' finds Stockholm.
 */
const indexIn = ({ description }: Place, wanted: string) =>
  description.toLowerCase().indexOf(wanted)

get(
  '/places/coordinates',
  ({ query }) => {
    const address = query.text('address') ?? ''
    // An unknown id falls back to the address as a missing one does. 'Mosseveien 1, Oslo' contains
    // both Moss and Oslo, which are equally long, and Oslo wins because it stands first in the
    // table.
    const place = PLACES.find(({ id }) => id === query.text('id')) ?? placeIn(address)
    if (!place) throw notFound(`place ${address}`)
    const { id, latitude, longitude } = place
    return { id, latitude, longitude }
  },
  isOpen,
)

get(
  '/places/address',
  ({ query }) => {
    const latitude = query.number('latitude')
    const longitude = query.number('longitude')
    // Compared with undefined because 0 is a proper coordinate.
    if (latitude === undefined || longitude === undefined) throw unreadable('no coordinates')
    const here = { latitude, longitude }
    // toSorted works on a copy. Sorting PLACES in place would change the order that suggestions
    // and pictures depend on. There is no greatest distance, so a point far out at sea still gets
    // a town.
    const [nearest] = PLACES.toSorted((a, b) => distanceBetween(a, here) - distanceBetween(b, here))
    return { address: nearest?.description }
  },
  isOpen,
)

get(
  '/places/image',
  ({ query, origin }) => {
    const place = placeIn(query.text('text') ?? '')
    if (!place) throw notFound(`place ${query.text('text')}`)
    return {
      imagePath: `${origin}/places/pictures/${place.id}`,
      imageAttributions: `${place.name} kommune`,
    }
  },
  isOpen,
)

get(
  '/places/pictures/{id}',
  call => {
    // The position in PLACES goes into the picture, so a town put in the middle of the table
    // changes the pictures of those after it.
    const index = PLACES.findIndex(({ id }) => id === call.param('id'))
    if (index < 0) throw notFound(call.path)
    return fileAnswer(png(index, 640, 360), 'image/png')
  },
  isOpen,
)
